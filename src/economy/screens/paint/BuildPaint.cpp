/*
 * Lays out the paint screen in code and hands its parts to a PaintDecalList, which runs it. Small
 * builders make buttons, swatches and frames; larger ones combine them into the targets to paint,
 * the palette, the finishes and the editor for own colours. Cutting a strip from an Area shrinks
 * that Area, so the order of the cuts decides where things stand, and a copy is taken where the
 * whole is still needed.
 */
#include "economy/screens/paint/BuildPaint.h"

#include "core/screens/BaseWindow.h"
#include "core/services/Trl.h"
#include "economy/paint/ColorButton.h"
#include "economy/paint/ColorTypePick.h"
#include "economy/paint/ColorsList.h"
#include "economy/paint/CustomColorGradientSelect.h"
#include "economy/paint/CustomColorHueSelect.h"
#include "economy/paint/PaintDecalList.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

constexpr float kTargetsWidth = 3.9f, kEditorWidth = 5.5f, kSquare = 0.9f;
constexpr Vec2 kPaletteSize{11.5f, 3.5f};
constexpr int kMostDecals = 4;

// Drawn by one of the paint screen's own shaders, a little before the frame that it lies on.
MeshRenderer& BuildShaded(const Area& area, const char* shader, float cut = 0.16f) {
  MeshRenderer& shaded = Build::Frame(area, FrameKind::row);
  shaded.Place().SetLocalPosition({area.Center(), -0.005f});
  // Made anew for each piece, so its cut and later settings do not spread to others that use the
  // same shader.
  const auto material = std::make_shared<engine::Material>(shader, shader);
  material->SetFloat("_Cut", cut);
  shaded.SetMaterial(material);
  return shaded;
}

SceneObject& BuildChoiceFrame(const Area& square) {
  // The negative inset makes the frame reach a little past the square that it surrounds.
  MeshRenderer& frame = BuildShaded(square.Inside(-0.04f), "paint_choice", 0.18f);
  frame.SetColor(Build::ColourOf(Tone::accent));
  // Replaces the depth set by BuildShaded, -0.005, to bring the frame in front of the square's own
  // layers.
  frame.Place().SetLocalPosition({square.Center(), -0.04f});
  return frame.Object();
}

// Its frame is changed by nobody but the screen.
Area BuildBareButton(const Area& place, const std::string& name, const Press& press = {}) {
  MUI_click_Effect& button = Build::Button(place, {}, press);
  button.material = nullptr;
  button.Object().SetName(name);
  // The same place, but belonging to the button, so that what is built in it becomes part of the
  // button.
  return place.On(button.Object());
}

ColorTypePick& BuildTarget(const Area& button, eColorSetup type) {
  ColorTypePick& target = button.Object().Add<ColorTypePick>();
  target.type = type;
  MeshRenderer& frame = Build::Frame(button, FrameKind::button, FrameLook::selected);
  // Lies between the button and its swatch, which BuildShaded puts at -0.005.
  frame.Place().SetLocalPosition({0, 0, -0.002f});
  frame.Object().SetActive(false);
  target.selection = frame.Object();
  return target;
}

ColorTypePick& BuildColourTarget(const Area& place, const char* name, eColorSetup type) {
  const Area button = BuildBareButton(place, name);
  ColorTypePick& target = BuildTarget(button, type);
  Area inside = button.Inside(0.16f);
  // The swatch is cut off the left first, and the label takes what remains.
  target.color = BuildShaded(inside.Left(0.72f, 0.2f), "paint_swatch");
  Build::Label(inside, name, {.bold = true});
  return target;
}

SceneObject& BuildDecalTargets(const Area& row, int count) {
  SceneObject& holder = Build::Spot(row, "Decal places");
  int number = 0;
  for (const Area& place : row.On(holder).Columns(count)) {
    const Area button = BuildBareButton(place, fmt::format("Decal place {}", number + 1));
    // The number still counts from 0 here, so the first place gets decal1 itself; this needs the
    // decal values to follow one another. The text below raises it first and shows 1.
    ColorTypePick& target = BuildTarget(button, eColorSetup(int(eColorSetup::decal1) + number));
    const std::string text = std::to_string(++number);
    Area inside = button.Inside(0.1f);
    // In rows of three or four the places are narrow, so the number stands alone there.
    Build::Label(inside.Bottom(0.38f, 0), count > 2 ? text : Trl::GetFormat("tUI_Decal", text),
                 {.size = Letters::label, .side = Build::kMiddle});
    target.color = BuildShaded(inside.Middle(Vec2(0.5f)), "paint_emblem");
  }
  return holder;
}

void BuildTargets(Area column, PaintDecalList& screen) {
  screen.firstTarget = BuildColourTarget(column.Top(0.94f), "tUI_MainColour", eColorSetup::colorA1);
  ControllerSelectionWindow::StartOn(*screen.firstTarget);
  BuildColourTarget(column.Top(0.94f), "tUI_SecondColour", eColorSetup::colorA2);
  BuildColourTarget(column.Top(0.94f), "tUI_Accent", eColorSetup::colorA3);
  const Area decals = column.Top(1.16f);
  // The rows for one to four decals lie on the same strip, to be shown one at a time; the row with
  // n places is at index n - 1.
  for (int count = 1; count <= kMostDecals; ++count) screen.decalRows.emplace_back(BuildDecalTargets(decals, count));
}

SceneObject& BuildSquareTemplate(const Area& place) {
  const Area square = BuildBareButton(place, "Square");
  // BuildBareButton has taken the button's material away, so the square gets a frame of its own.
  square.Object().Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::row));
  ColorButton& button = square.Object().Add<ColorButton>();
  button.colorR = BuildShaded(square, "paint_swatch");
  button.decalR = BuildShaded(square.Inside(0.14f), "paint_emblem");
  // Both faces start off and the square itself inactive, so the template is not seen among its
  // copies.
  button.colorR->SetEnabled(false);
  button.decalR->SetEnabled(false);
  square.Object().SetActive(false);
  return square.Object();
}

Renderer& BuildWidthLimit(const Area& panel) {
  MeshRenderer& limit = Build::Rule(panel.At({1, 0}, {0.02f, 0}).Moved({0.6f, 0}));  // a last gap may reach out
  // Not drawn: it serves as a mark for the right edge, 0.6 beyond the panel.
  limit.SetEnabled(false);
  return limit;
}

void BuildPalette(const Area& place, PaintDecalList& screen) {
  const Area panel = Build::Panel(place);
  const Area first = panel.At({-1, -1}, Vec2(kSquare));
  screen.palettePanel = panel.Object();
  screen.buttonsGroup = Build::Spot(panel, "ButtonsGroup");
  // Has the size and centre of the first square, but belongs to the group, so the template and
  // choice frame become its children.
  const Area square(*screen.buttonsGroup, first.Size(), first.Center());
  screen.buttonTemplate = BuildSquareTemplate(square);
  screen.choiceFrame = BuildChoiceFrame(square);
  // Shifts the first square's centre to (0.5, -0.5): with a centre of (-5, -1) the offset is (5.5,
  // 0.5).
  screen.decalsOffset = Vec2(0.5f, -0.5f) - first.Center();
  screen.maxWidthLimit = BuildWidthLimit(panel);
}

// Three buttons, of which the middle one is chosen at first.
void BuildThreeWays(const Area& row, const std::array<const char*, 3>& names, PaintDecalList& screen,
                    void (*choose)(PaintDecalList& screen, int way)) {
  // Shared with the press handlers, which outlive this function and need the three frames to move
  // the mark.
  const auto frames = std::make_shared<std::vector<Ref<Renderer>>>();
  const auto mark = [frames](size_t chosen) {
    for (size_t i = 0; i < frames->size(); ++i)
      (*frames)[i]->SetMaterial(
          Theme::FrameMaterial(FrameKind::button, i == chosen ? FrameLook::selected : FrameLook::normal));
  };
  for (const Area& place : row.Columns(3, 0.06f)) {
    // Taken before this button's frame is added, so the ways are numbered 0, 1 and 2.
    const size_t way = frames->size();
    const Area button = BuildBareButton(place, names[way], {&screen, [&screen, choose, mark, way] {
                                                              mark(way);
                                                              choose(screen, int(way));
                                                            }});
    Build::Label(button.Inside({0.06f, 0}), names[way], {Letters::label, Tone::text, true, Build::kMiddle});
    frames->emplace_back(button.Object().Get<Renderer>());
  }
  // Has to wait until the three frames are there. It sets the look alone; choose is not called, so
  // the screen is told nothing yet.
  mark(1);
}

void BuildFinishes(const Area& row, PaintDecalList& screen) {
  screen.groupGloss = Build::Spot(row, "Finishes");
  const std::vector<Area> halves = row.On(*screen.groupGloss).Columns(2, 0.3f);
  // The ways 0, 1 and 2 become a brightness of -1, 0 and 1.
  BuildThreeWays(halves[0], {"tUI_Dark", "tUI_Plain", "tUI_Light"}, screen,
                 [](PaintDecalList& paint, int way) { paint.ChooseBrightness(float(way - 1)); });
  // The ways give a gloss of 0, 128 and 255; the limit is for the last, as 2 * 128 = 256 would
  // exceed a byte.
  BuildThreeWays(halves[1], {"tUI_Matt", "tUI_Satin", "tUI_Gloss"}, screen,
                 [](PaintDecalList& paint, int way) { paint.ChooseGloss(std::min(way * 128, 255)); });
}

// One unit wide and high in its own space, and touchable there.
MeshRenderer& BuildPickingSquare(const Area& place, const char* shader, const char* name) {
  MeshRenderer& square = BuildShaded(place, shader, 0);
  square.Object().SetName(name);
  // The scale carries the real size, so a collider of 1 by 1 covers the whole place, whatever its
  // proportions.
  square.Place().SetLocalScale({place.Size(), 1});
  square.mesh = SlicedMesh::Frame(place.Size(), place.Size());
  square.Object().Add<BoxCollider>().SetSize({1, 1, 0});
  return square;
}

void BuildPickingSquares(Area row, PaintDecalList& screen) {
  // A square as wide as the row is high is cut off the right first, and the hues fill the rest.
  const Area shades = row.Right(row.Height());
  screen.customizePaletteColor = BuildPickingSquare(row, "picture", "Hues");
  screen.customizePaletteColor->Object().Add<CustomColorHueSelect>();
  screen.customizeGradientColor = BuildPickingSquare(shades, "paint_shades", "Shades");
  SceneObject& square = screen.customizeGradientColor->Object();
  square.Add<CustomColorGradientSelect>();
  MeshRenderer& marker = BuildShaded(Area(square, Vec2(0.26f)), "paint_choice", 0);
  // Undoes the scale of the square that it lies in: shades 2 wide scale by 2, and 1 / 2 brings the
  // marker back to its own size. The turn below stays free of skew because that square is equally
  // wide and high.
  marker.Place().SetLocalScale({1.0f / shades.Size(), 1});
  marker.Place().SetLocalEuler({0, 0, 45});
  screen.customizeGradientMarker = marker.Object();
}

void BuildChannel(Area place, const char* name, Ref<MUI_Slider>& slider, Ref<Renderer>& bar) {
  // The label takes the top of the place, and the slider gets what is left.
  Build::Label(place.Top(0.36f, 0), name, {Letters::label, Tone::second});
  slider = Build::Slider(place);
  slider->Object().SetName(fmt::format("{} slider", name));
  MeshRenderer& track = *slider->Object().Get<MeshRenderer>();
  // The slider's own mesh gives way to a slim bar of 0.22, while the slider keeps the whole place.
  track.mesh = SlicedMesh::Frame({place.Width(), 0.22f}, {place.Width(), 1});
  // One material for each channel, so the bars can be coloured apart.
  track.SetMaterial(std::make_shared<engine::Material>("paint_bar", "paint_bar"));
  bar = track;
}

void BuildEditor(const Area& place, PaintDecalList& screen) {
  // Anchored at the upper right and at most 8 high, however tall the page is.
  Area panel = Build::Panel(place.At({1, 1}, {place.Width(), std::min(place.Height(), 8.0f)}));
  screen.customizeGroup = panel.Object();
  screen.customWidthLimit = BuildWidthLimit(panel);
  // The upper 2.9 are kept for the own colours, and the first square stands in the lower left of
  // that strip. Picking squares and channels then share what is below.
  const Area first = panel.Top(2 + kSquare, 0.22f).At({-1, -1}, Vec2(kSquare));
  screen.colorCustomizeButtonTemplate = BuildSquareTemplate(first);
  screen.currCustomButtonSelection = BuildChoiceFrame(first);
  BuildPickingSquares(panel.Top(2), screen);
  const std::vector<Area> rows = panel.Rows(2, 0.05f), upper = rows[0].Columns(2, 0.24f),
                          lower = rows[1].Columns(2, 0.24f);
  BuildChannel(upper[0], "tUI_Red", screen.customizeRSlider, screen.customizeRColor);
  BuildChannel(upper[1], "tUI_Green", screen.customizeGSlider, screen.customizeGColor);
  BuildChannel(lower[0], "tUI_Blue", screen.customizeBSlider, screen.customizeBColor);
  BuildChannel(lower[1], "tUI_Gloss", screen.customizeASlider, screen.customizeAColor);
}

void BuildPaintTopLine(Area line, PaintDecalList& screen) {
  // The cross is cut first and so gets the far right; the toggle, cut later, stands to its left.
  const Area place = line.Right(1.42f);
  SceneObject& cross = Build::CloseButton(place, BaseScreens::Close(line)).Object();
  Build::Frame(Area(cross, place.Size()), FrameKind::button);
  BaseScreens::BuildTitle(line, "tUI_Paint", kTargetsWidth);
  screen.checkBoxSwitchCustomize = Build::Check(line.Right(4.4f), "tUI_OwnColours", CheckForm::toggle);
  // The new state is not passed on, so the handler has to find it out for itself.
  screen.checkBoxSwitchCustomize->onSwitched.Add(&screen, [&screen](bool) { screen.OnSwitchPredefinedOrCustom(); });
}

}  // namespace

void BuildPaint(BaseScreens& base) {
  Area page = base.EmptyPage(Door::paint);
  page.Object().Get<BaseWindow>()->raisesView = true;
  page.Object().Add<ColorsList>().LoadPalette();
  PaintDecalList& screen = page.Object().Add<PaintDecalList>();
  BuildPaintTopLine(page.Top(BaseScreens::kTopLine, BaseScreens::kBelowTopLine), screen);
  // Cut from a copy, so the page stays whole for the targets and the palette, which are placed by
  // its corners.
  BuildEditor(Area(page).Right(kEditorWidth), screen);
  BuildTargets(page.At({-1, 1}, {kTargetsWidth, 4.4f}), screen);

  // As high as the palette and the finishes together, 3.5 + 1.04 = 4.54, in the lower left corner.
  Area below = page.At({-1, -1}, kPaletteSize + Vec2(0, 1.04f));
  BuildPalette(below.Bottom(kPaletteSize.y), screen);
  // The cut piece is dropped on purpose: it keeps the finishes to the right of the targets'
  // column.
  below.Left(kTargetsWidth);
  BuildFinishes(below, screen);
}

}  // namespace game
