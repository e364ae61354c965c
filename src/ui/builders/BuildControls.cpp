// What holds a value: check boxes, sliders, bars, and lists that scroll.
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_Checkbox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/controls/PercentText.h"
#include "ui/controls/Progressbar.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"
#include "ui/scrolling/MUI_PadScroller.h"
#include "ui/scrolling/MUI_ReleseButtonOnScrolling.h"
#include "ui/scrolling/MUI_Slide.h"
#include "ui/scrolling/MUI_SlideNavigation.h"

namespace game {

using namespace parts;

namespace {

// Each pair of form and state gets one material, made when it is first asked for and shared by all
// boxes that look alike. The theme's colours are therefore read only once per pair. The table
// holds three forms, so a caller has to pass one of those: MakeCheck turns boxInRow into box
// before it asks.
MaterialPtr CheckMaterial(CheckForm form, bool isOn) {
  static std::array<std::array<MaterialPtr, 2>, 3> materials;
  MaterialPtr& material = materials[size_t(form)][isOn];
  if (!material) {
    constexpr const char* kNames[] = {"box", "choice", "switch"};
    const Theme::Colours& colours = Theme::Get().colours;
    material =
        std::make_shared<engine::Material>("check", fmt::format("{}_{}", kNames[size_t(form)], isOn ? "on" : "off"));
    material->SetFloat("_On", isOn);
    material->SetFloat("_Form", float(form));
    material->SetColor("_Accent", colours.accent);
    material->SetColor("_Ink", colours.textOnAccent);
    material->SetColor("_Line", colours.canBeAdded);
    material->SetColor("_Rest", colours.secondText);
  }
  return material;
}

// The box and its text. All of it can be touched.
template <class Box>
Box& MakeCheck(const Area& area, const std::string& text, CheckForm form) {
  const bool isSwitch = form == CheckForm::toggle, isRow = isSwitch || form == CheckForm::boxInRow;
  if (isRow) Build::Frame(area, FrameKind::row);
  Area rest = isRow ? area.Inside({isSwitch ? 0.3f : 0.22f, 0.04f}) : area;
  // From here on a box in a row is a plain box: its frame and its margins are already settled
  // above.
  if (form == CheckForm::boxInRow) form = CheckForm::box;
  const Vec2 size = isSwitch ? Vec2(Sizes().switchWidth, Sizes().switchHeight) : Vec2(Sizes().checkBox);
  const Area shape = (isSwitch ? rest.Right(size.x) : rest.Left(size.x, 0.17f)).Middle(size);
  Build::Label(rest, text, {isSwitch ? Letters::row : Letters::label});

  // The shape was cut off `rest` before the label was made, so the text has only the width that
  // remains and cannot run under the shape.
  SceneObject& object = Child(shape, text, kControlDepth);
  Show(object, SlicedMesh::Frame(size), CheckMaterial(form, true));  // boxes start in their checked look
  // The collider belongs to the small shape but has to cover the whole area, so its centre is
  // moved back by the distance between the two. With the area centred at x 0 and the shape at x
  // -1.5, the collider's centre is at +1.5 from the shape.
  Touchable(object, area.Size()).SetCenter({area.Center() - shape.Center(), 0});
  SelectAs(object, shape, area);
  object.Add<MUI_click_Effect>().SoundNumDown = -1;  // the box sounds by its state
  Box& box = object.Add<Box>();
  box.materialOff = CheckMaterial(form, false);
  // The box is still inactive here. Callers set what its hooks need, such as stateNum, and then
  // call Finish.
  return box;
}

// Made anew at each call, unlike the materials of boxes and knobs, because tone, steps and cut are
// set on the material itself.
MaterialPtr BarMaterial(Tone tone, int steps, float cut) {
  auto material = std::make_shared<engine::Material>("bar", "bar");
  material->SetColor(Build::ColourOf(tone));
  material->SetColor("_Color2", Theme::Get().colours.canBeAdded);
  material->SetColor("_Line", Theme::Get().colours.buttonLine);
  material->SetFloat("_Steps", float(steps));
  material->SetFloat("_Cut", cut);
  return material;
}

const MaterialPtr& KnobMaterial() {
  static const MaterialPtr material = [] {
    auto knob = std::make_shared<engine::Material>("knob", "knob");
    knob->SetColor(Theme::Get().colours.text);
    knob->SetFloat("_Cut", 0.1f);
    return knob;
  }();
  return material;
}

// The object is stretched by its length, so that its own x axis measures one unit from end to end.
// All that is put inside has to reckon with this: the collider is 1 wide, and the knob is shrunk
// by 1 / length to keep its shape. The slider is returned inactive, for the caller to finish.
MUI_Slider& MakeSlider(const Area& area) {
  const float length = area.Width();
  SceneObject& object = Child(area, "Slider", kControlDepth);
  object.Place().SetLocalScale({length, 1, 1});
  const Vec2 track(length, Sizes().sliderTrack), knobSize(Sizes().sliderKnobWidth, Sizes().sliderKnobHeight);
  Show(object, SlicedMesh::Frame(track, {length, 1}), BarMaterial(Tone::accent, 0, 0));
  // The height is that of a touch, not of the track, which may be thinner than a finger.
  object.Add<BoxCollider>().SetSize({1, Sizes().leastTouch, 0});
  MUI_click_Effect& effect = object.Add<MUI_click_Effect>();
  effect.scaleMul = Vec3(1);
  effect.SoundNumDown = -1;

  SceneObject& knob = Child(Area(object, knobSize), "Knob", 0);
  knob.Place().SetLocalScale({1 / length, 1, 1});
  Finish(Show(knob, SlicedMesh::Frame(knobSize), KnobMaterial()));
  MUI_Slider& slider = object.Add<MUI_Slider>();
  slider.square = knob;
  // The knob's width as a share of the track: a knob 0.2 wide on a track of 4 gives 0.05.
  slider.margin = knobSize.x / length;
  return slider;
}

}  // namespace

MUI_Checkbox& Build::Switch(const Area& area, const std::string& text, eCheck setting) {
  MUI_Checkbox& box = MakeCheck<MUI_Checkbox>(area, text, CheckForm::toggle);
  // Has to be set before Finish, since the hooks of the box run once it is active.
  box.stateNum = setting;
  return Finish(box);
}

CloudSave_Checkbox& Build::Check(const Area& area, const std::string& text, CheckForm form) {
  return Finish(MakeCheck<CloudSave_Checkbox>(area, text, form));
}

CloudSave_Checkbox& Build::CheckRow(const Area& area, const std::string& text, const Callback<bool>& changed) {
  CloudSave_Checkbox& box = Check(area, text, CheckForm::boxInRow);
  // Check has already finished the box, so a call made while it was being activated would not
  // reach `changed`.
  box.onSwitched.Add(changed);
  return box;
}

MUI_Slider& Build::Slider(const Area& area) {
  return Finish(MakeSlider(area));
}

MUI_Slider& Build::Slider(const Area& area, const std::string& text, eSlider setting) {
  Frame(area, FrameKind::row);
  Area inside = area.Inside({0.3f, 0.04f});
  // The order of cutting gives the layout: first the percentage takes its fixed width on the
  // right, then the label takes 46 per cent of what is left, and the slider fills the remainder.
  Text3D& percent = Label(inside.Right(0.95f), "100%", {Letters::row, Tone::accent, false, kRight});
  Label(inside.Left(inside.Width() * 0.46f, 0.2f), text);
  MUI_Slider& slider = MakeSlider(inside);
  // Makes the pad frame the entire row. SelectAs allows for the stretched scale that MakeSlider
  // leaves on the object.
  SelectAs(slider.Object(), inside, area);
  slider.val = setting;
  percent.Object().Add<PercentText>().slider = slider;
  return Finish(slider);
}

Progressbar& Build::Bar(const Area& area, Tone tone, int steps) {
  SceneObject& bar = Child(area, "Bar", kIconDepth);
  Show(bar, SlicedMesh::Frame({area.Width(), Sizes().bar}), BarMaterial(tone, steps, 0.07f));
  return Finish(bar.Add<Progressbar>());
}

Progressbar& Build::Ring(const Area& area, Tone tone, float width) {
  const Color colour = ColourOf(tone);
  auto material = std::make_shared<engine::Material>("ring", "ring");
  material->SetColor(colour);
  material->SetColor("_Color2", Theme::Get().colours.hot);
  material->SetColor("_ColorBkg", colour.WithAlpha(0.3f));
  material->SetFloat("_Width", width);
  // The shorter side counts, so the ring stays round: an area of 2 by 1 gets a ring of 1 by 1.
  const Vec2 size(std::min(area.Width(), area.Height()));
  SceneObject& ring = Child(area, "Ring", kIconDepth);
  Show(ring, SlicedMesh::Frame(size), std::move(material));
  return Finish(ring.Add<Progressbar>());
}

// The list's origin is the middle of the top edge of the area, so contents run down from y 0 into
// negative numbers. Contents, track and grip are all in place before the view is finished last.
Build::List Build::ScrollList(const Area& area) {
  const Vec2 seen = area.Size();
  // Copied rows are laid out at the depth of their list: on the window itself, either might take a tap.
  SceneObject& object = Child(area.At({0, 1}, {seen.x, 0}), "List", kControlDepth);
  MUI_ClippedScroll& view = object.Add<MUI_ClippedScroll>();
  view.scrollSize = seen;
  view.useBoundary = true;
  object.Add<MUI_PadScroller>().scrollers = {view};

  // Made with Create instead of Child, so it needs no Finish of its own.
  SceneObject& contents = SceneObject::Create("Contents", &object);
  contents.Add<MUI_ReleseButtonOnScrolling>();
  view.container = contents;

  // The bar stands inside the view, too: drags that begin outside of it do not scroll.
  const Area barPlace(object, {}, {(seen.x - Sizes().scrollGrip) / 2, -seen.y / 2});
  // barPlace lies half a grip in from the right edge and halfway down. For a view of 6 by 4 and a
  // grip of 0.2 that is x 2.9, y -2.
  MeshRenderer& track = Finish(Show(Child(barPlace, "Track", 0), SlicedMesh::Frame({Sizes().scrollBar, seen.y}),
                                    Theme::PlainMaterial(Theme::Get().colours.scrollTrack)));
  // Only the renderer is switched off; the track's object stays active, and the grip holds a
  // reference to the renderer.
  track.SetEnabled(false);
  SceneObject& bar = Child(barPlace, "Bar", kControlDepth);
  bar.Place().SetLocalScale({Sizes().scrollGrip, seen.y, 1});
  Show(bar, nullptr, Theme::FrameMaterial(FrameKind::chip, FrameLook::grip));
  bar.Add<MUI_setup_SliceCorners>();
  // Measured in units of the scaled bar: three times as wide as the grip, so that it is easier to
  // catch, and just as high.
  bar.Add<BoxCollider>().SetSize({3, 1, 0});
  auto& grip = bar.Add<MUI_ClippedScroll_Bar>();
  grip.track = track;
  view.scrollbarVert = Finish(grip).Object();
  Finish(view);
  return {&view, ContentsOf(view)};
}

// The area starts at the top of the list and is so high that rows can be cut from it without
// running out. Room for the bar is taken on the right only: a list 6 wide gives 5.64, centred at
// -0.18, so the left edge stays at -3 and the right one comes to 2.64.
Area parts::ContentsOf(const MUI_ClippedScroll& list) {
  constexpr float kEndless = 10000, kBesideBar = 0.36f;
  return Area(*list.container, {list.scrollSize.x - kBesideBar, kEndless}, {-kBesideBar / 2, -kEndless / 2});
}

Build::Pages Build::Slides(const Area& area, int count) {
  SceneObject& object = Child(area, "Slides", 0);
  Area page(object, area.Size());
  auto material = std::make_shared<engine::Material>("dots", "dots");
  material->SetColor(ColourOf(Tone::accent));
  material->SetColor("_Rest", Theme::Get().colours.canBeAdded);
  // Cuts the strip for the dots off `page`. This has to come before the pages are made, or they
  // would reach into the dots.
  SceneObject& dots = Child(page.Bottom(0.3f), "Dots", kIconDepth);
  MUI_SlideNavigation& navigation = dots.Add<MUI_SlideNavigation>();
  navigation.dot = Show(dots, nullptr, std::move(material));
  navigation.size = 0.08f;
  navigation.offset = 0.2f;

  MUI_Slide& slide = object.Add<MUI_Slide>();
  slide.nav = Finish(navigation);
  slide.allowedDirection = MUI_Slide::Left | MUI_Slide::Right;
  slide.primaryPosition = Spot(page, "Present page");
  slide.size = 30;  // the other pages wait outside of the screen
  Pages built{&slide, {}};
  // All pages are made at the same spot and listed in order. They have to be in initTransforms
  // before the slide is finished. A count of 0 gives no pages.
  for (int i = 0; i < count; ++i) {
    SceneObject& content = Spot(page, "Page");
    slide.initTransforms.emplace_back(content);
    built.pages.emplace_back(content, page.Size());
  }
  Finish(slide);
  return built;
}

}  // namespace game
