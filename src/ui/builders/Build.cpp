// Screens, panels, texts and pictures.
#include "core/services/Translate.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Atlas.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/Layers.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/MUI_Input.h"
#include "ui/elements/InteractionUtility.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/layout/MUI_setup_Scaler.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/text/RuleAfterText.h"
#include "ui/windows/FadeInWindow.h"

namespace game {

using engine::FontStyle;
using engine::TextAnchor;
using namespace parts;

namespace {

// Indexed by Writing::side, so the order has to stay left, centre, right.
constexpr std::array kMiddleAnchors = {TextAnchor::middleLeft, TextAnchor::middleCenter, TextAnchor::middleRight};

// The accent stroke before a window's title.
const MeshPtr& SlantedMark() {
  static const MeshPtr mark = [] {
    auto mesh = std::make_shared<engine::Mesh>(*SlicedMesh::Square());
    // Adding y to x shears a copy of the shared square: a corner at (0.5, 0.5) goes to (0.115,
    // 0.1875), one at (0.5, -0.5) to (0, -0.1875), so the upright sides lean to the right.
    for (Vec3& corner : mesh->positions) corner = {corner.x * 0.115f + corner.y * 0.115f, corner.y * 0.375f, 0};
    return mesh;
  }();
  return mark;
}

// Icon() draws these in the default colour instead of a tone, which would tint their own colours.
bool HasOwnColours(std::string_view icon) {
  return icon.starts_with("IconAtlas/eWare/") || icon.starts_with("eMissile/") || icon.starts_with("Planets/") ||
         icon.starts_with("ship_state/");
}

// The common start of Label and Paragraph, which then set the anchor and the space to fit and
// finish the object.
Text3D& MakeText(const Area& area, const std::string& text, const Writing& writing) {
  const float side = float(int(writing.side) - 1);  // -1 left, 0 middle, 1 right
  // The object gets no width and stands on the edge that the text starts from: in an area 6 wide,
  // left-aligned text is placed 3 left of the middle. So it also follows that side of the window.
  SceneObject& object = Child(area.At({side, 0}, {0, area.Height()}), text, kTextDepth);
  Text3D& label = object.Add<Text3D>();
  label.text = text;
  label.format = Theme::Text(EmOf(writing.size), Build::ColourOf(writing.tone),
                             writing.bold ? FontStyle::bold : FontStyle::normal);
  label.format.alignment = writing.side;
  if (writing.overScene) {
    label.format.outline = Theme::Get().texts.outline;
    label.format.outlineColor = Theme::Get().colours.outline;
  }
  // A key is replaced by its translation, and Translate keeps the key itself for a change of
  // language. Other texts, such as amounts, are shown as given and get no such component.
  if (Trl::Has(text)) {
    label.text = Trl::Get(text);
    object.Add<Translate>().oryginalText = text;
  }
  return label;
}

// Works on a copy, as the look that is passed in is shared with enabled controls. The new name
// keeps the two apart.
MaterialPtr Faint(const MaterialPtr& look) {
  auto faint = std::make_shared<engine::Material>(*look);
  faint->name += " faint";
  faint->SetColor(Color().WithAlpha(Theme::Get().motion.disabledOpacity));
  return faint;
}

UI::MaterialGroup IconLooks(Color tint) {
  using enum UI::InteractionState;
  const MaterialPtr normal = Theme::IconMaterial(tint);
  const MaterialPtr faint = Theme::IconMaterial(tint.WithAlpha(Theme::Get().motion.disabledOpacity));
  return {normal->name, {{Normal, normal}, {Active, normal}, {Disabled, faint}}};
}

// Built once, at the first call, from the theme of that moment. Each group bears the name of its
// normal material and lists what replaces it per state, so a frame or tone that is left out here
// has no disabled look of its own.
const std::shared_ptr<const UIMaterialInteractionBehaviour>& InteractionLooks() {
  using enum UI::InteractionState;
  static const auto looks = [] {
    auto all = std::make_shared<UIMaterialInteractionBehaviour>();
    for (const FrameKind kind : {FrameKind::window, FrameKind::button, FrameKind::row, FrameKind::chip}) {
      const MaterialPtr& normal = Theme::FrameMaterial(kind);
      all->groups.push_back(
          {normal->name,
           {{Normal, normal}, {Active, Theme::FrameMaterial(kind, FrameLook::selected)}, {Disabled, Faint(normal)}}});
    }
    // Accent and danger buttons look the same when active; they just turn faint when disabled.
    for (const FrameLook look : {FrameLook::accent, FrameLook::danger}) {
      const MaterialPtr& normal = Theme::FrameMaterial(FrameKind::button, look);
      all->groups.push_back({normal->name, {{Normal, normal}, {Active, normal}, {Disabled, Faint(normal)}}});
    }
    for (const Tone tone :
         {Tone::text, Tone::second, Tone::accent, Tone::information, Tone::success, Tone::danger, Tone::onAccent})
      all->groups.push_back(IconLooks(Build::ColourOf(tone)));
    // For the icons that keep their own colours: Icon() gives them this untinted material.
    all->groups.push_back(IconLooks(Color()));
    const MaterialPtr& tab = Theme::FrameMaterial(FrameKind::row, FrameLook::tab);
    all->groups.push_back({tab->name,
                           {{Normal, tab},
                            {Active, Theme::FrameMaterial(FrameKind::row, FrameLook::activeTab)},
                            {Disabled, Faint(tab)}}});
    return std::shared_ptr<const UIMaterialInteractionBehaviour>(std::move(all));
  }();
  return looks;
}

}  // namespace

Color Build::ColourOf(Tone tone) {
  const Theme::Colours& colours = Theme::Get().colours;
  switch (tone) {
    case Tone::text:
      return colours.text;
    case Tone::second:
      return colours.secondText;
    case Tone::accent:
      return colours.accent;
    case Tone::information:
      return colours.information;
    case Tone::success:
      return colours.success;
    case Tone::danger:
      return colours.danger;
    case Tone::onAccent:
      return colours.textOnAccent;
  }
  // Reached just by a value outside the enum. With no default case, a compiler can warn of a tone
  // that was forgotten above.
  return {};
}

SceneObject& Build::Spot(const Area& area, std::string_view name) {
  SceneObject& object = Child(area, name, kControlDepth);
  object.SetActive(true);
  return object;
}

Camera& Build::UiCamera() {
  // Created inactive, so that the camera and its helpers are set up in full before Finish.
  SceneObject& object = SceneObject::CreateInactive("MUI_Camera");
  Camera& camera = object.Add<Camera>();
  camera.orthographic = true;
  // Half of the picture's height: the interface is 10 units high, and Display passes on the same
  // figure as twice this value.
  camera.halfHeight = 5;
  camera.near = 0.1f;
  camera.far = 100;
  // The camera draws this layer alone, so Display puts each screen on it.
  camera.layers = engine::Layers::Mask(engine::Layers::kMui);
  camera.clear = Camera::Clear::depth;
  camera.order = 100;
  UI::InteractionUtility& looks = object.Add<UI::InteractionUtility>();
  looks.materialBehaviour = InteractionLooks();
  UI::InteractionUtility::instance = looks;  // at once: the scene's controls are built with it
  object.Add<MUI_Input>();
  ControllerInput::ForceCreate();
  return Finish(camera);
}

Area Build::Screen(Camera& camera, std::string_view name) {
  const Area screen = Display(camera, name);
  // A plain screen lets the pad reach what lies behind it; a veil on the same object takes that
  // back.
  Navigable(screen.Object()).isSeeThrough = true;
  return screen;
}

Area Build::Display(Camera& camera, std::string_view name) {
  SceneObject& screen = SceneObject::Create(name, &camera.Object());
  screen.SetLayer(engine::Layers::kMui);
  // The first child lies at 90, the next at 86, then 82. The 4 units between them leave depth for
  // a screen's windows, which start at most 2.9 before it.
  screen.Place().SetLocalPosition({0, 0, 90 - 4 * float(screen.ChildIndex())});  // over those that were there before
  screen.Add<MUI_setup_Scaler>().UpdateScale();
  const Vec2 room = screen.Add<KeepOnScreen>().Begin(2 * camera.halfHeight);
  return Area::OfScreen(screen, room).Inside(Distances().screenEdge);
}

SceneObject& Build::Veil(const Area& screen) {
  // Sets the flag on the object that owns the area: for a window that is the window, and the
  // screen under it keeps its own.
  Navigable(screen.Object()).isSeeThrough = false;
  // The opposite sign of a control's depth puts the veil behind what stands on the same object. It
  // is as large as the whole screen, not as the area, so that the margins are covered and catch
  // touches too.
  SceneObject& veil = Child(screen, "Veil", -kControlDepth);
  Show(veil, SlicedMesh::Frame(kWholeScreen), Theme::PlainMaterial(Theme::Get().colours.veil));
  Touchable(veil, kWholeScreen);
  veil.SetActive(true);
  return veil;
}

Area Build::Window(const Area& screen, Vec2 size, const std::string& title, const Press& close) {
  // Each further child of the screen brings a new window 0.1 nearer: -1 with none there, -2.9 with
  // 19. At 20 it starts again at -1, which bounds the depth.
  SceneObject& window = Child(screen, title, -1 - 0.1f * float(screen.Object().ChildCount() % 20));
  // The veil belongs to the window, so it comes and goes with it. Taking away the screen's centre
  // puts it back in the middle of the screen object: for an area centred at (2, 0) it lies at (-2,
  // 0) from the window.
  Veil(Area(window, screen.Size(), -screen.Center()));
  // A window that is too large is cut down to the screen: 12 by 7 on a screen of 10 by 9 becomes
  // 10 by 7. The frame and the touch area need this full size, so both are made before the title
  // strip is cut off.
  Area area(window, glm::min(size, screen.Size()));
  Show(window, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::window, FrameLook::dense));
  Touchable(window, area.Size());

  Area strip = area.Top(Sizes().windowTitle, 0);
  Rule(strip.At({0, -1}, {strip.Width() - 0.6f, 0}));
  // Cut off before the title is built, so that a long title is fitted into what is left and does
  // not run under the button.
  if (!close.IsNothing()) CloseButton(strip.Right(1.1f, 0), close);
  Title(strip, title);
  window.Add<FadeInWindow>();
  // Switched on last, when all of its parts are there. The caller adds the content afterwards to
  // the area returned.
  window.SetActive(true);
  return area.Inside({Distances().window, Distances().sidePanel});
}

Text3D& Build::Title(Area strip, const std::string& title) {
  // The strip came by value, so this cut leaves the caller's area alone.
  const Area mark = strip.Left(Sizes().windowTitleLeft, 0);
  Finish(Show(Child(mark.Moved({0.125f, 0}), "Mark", kIconDepth), SlantedMark(),
              Theme::PlainMaterial(ColourOf(Tone::accent))));
  return Label(strip, title, {Letters::title, Tone::text, true});
}

Area Build::Panel(const Area& area, FrameLook look) {
  SceneObject& panel = Child(area, "Panel", kControlDepth);
  Show(panel, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::window, look));
  Touchable(panel, area.Size());
  panel.SetActive(true);
  // The result is measured from the panel's own middle and hangs on the panel, so what is built
  // into it moves and hides with it.
  return Area(panel, area.Size()).Inside(Distances().sidePanel);
}

MeshRenderer& Build::Frame(const Area& area, FrameKind kind, FrameLook look) {
  return Finish(Show(Child(area, "Frame", 0), SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(kind, look)));
}

void Build::Heading(const Area& area, const std::string& text) {
  const Writing writing{Letters::label, Tone::second, true};
  Text3D& label = Label(area, text, writing);
  // Arrange() works from the width and the line, so both have to be set first. The line is made
  // over the full width of the area and gets its place after the text here.
  RuleAfterText& rule = label.Object().Add<RuleAfterText>();
  rule.width = area.Width();
  rule.rule = Rule(area).Object();
  rule.Arrange();
}

MeshRenderer& Build::Rule(const Area& area) {
  return Finish(Show(Child(area, "Rule", kIconDepth), SlicedMesh::Frame({area.Width(), Sizes().line}),
                     Theme::PlainMaterial(Theme::Get().colours.line)));
}

Text3D& Build::Label(const Area& area, const std::string& text, const Writing& writing) {
  Text3D& label = MakeText(area, text, writing);
  label.format.anchor = kMiddleAnchors[size_t(writing.side)];
  MUI_setup_TextArea& fit = label.Object().Add<MUI_setup_TextArea>();
  fit.W = area.Width();
  // A strip flatter than one line counts as a line high, so its height alone does not shrink the
  // text.
  fit.H = std::max(area.Height(), label.format.LineHeight());
  return Finish(label);
}

Text3D& Build::Paragraph(const Area& area, const std::string& text, const Writing& writing) {
  // An area of no height at the upper edge: the text hangs from there and grows downwards, while
  // the fit below still uses the full height.
  Text3D& paragraph = MakeText(area.At({0, 1}, {area.Width(), 0}), text, writing);
  constexpr std::array<TextAnchor, 3> kAnchors = {TextAnchor::upperLeft, TextAnchor::upperCenter,
                                                  TextAnchor::upperRight};
  paragraph.format.anchor = kAnchors[size_t(writing.side)];
  auto& lines = paragraph.Object().Add<MUI_setup_LineBreak>();
  lines.wantedWidth = area.Width();
  lines.fillsArea = true;
  MUI_setup_TextArea& fit = paragraph.Object().Add<MUI_setup_TextArea>();
  fit.W = area.Width();
  fit.H = area.Height();
  return Finish(paragraph);
}

Text3D& Build::Note(const Area& area, const std::string& text, const Writing& writing) {
  Text3D& note = Paragraph(area, text, writing);
  note.format.anchor = kMiddleAnchors[size_t(writing.side)];
  // Paragraph() left the object at the upper edge. With an anchor at middle height it has to go
  // down by half: in an area 2 high, from 1 to 0.
  note.Place().SetLocalPosition(note.Place().LocalPosition() - Vec3(0, area.Height() / 2, 0));
  return note;
}

Text3D& Build::Credits(const Area& area, const std::string& amount, Letters size) {
  // A copy, as Left() cuts the icon's place off it and the amount gets the remainder.
  Area rest = area;
  Icon(rest.Left(EmOf(size), 0.12f), "base/credits", Tone::accent);
  return Label(rest, amount, {size, Tone::accent, true});
}

MeshRenderer& Build::Icon(const Area& area, const std::string& icon, Tone tone) {
  SceneObject& object = Child(area, icon, kIconDepth);
  // The shorter side scales both axes, so the icon stays undistorted and fits: in an area of 3 by
  // 0.5 it is scaled by 0.5.
  object.Place().SetLocalScale({Vec2(std::min(area.Width(), area.Height())), 1});
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  return Finish(Show(object, icons ? icons->GetMesh(icon) : nullptr,
                     Theme::IconMaterial(HasOwnColours(icon) ? Color() : ColourOf(tone))));
}

MeshRenderer& Build::Picture(const Area& area, const std::string& texture, FrameKind corners) {
  // Each picture has a material of its own, as the texture and the cut of the corners are set on
  // it and would otherwise show on other pictures.
  auto material = std::make_shared<engine::Material>("picture", texture);
  material->SetTexture(engine::Texture::Find(texture));
  material->SetFloat("_Cut", Theme::Get().frames[size_t(corners)].cut);
  material->SetColor("_Line", Theme::Get().colours.buttonLine);
  return Finish(Show(Child(area, texture, kIconDepth), SlicedMesh::Frame(area.Size()), std::move(material)));
}

}  // namespace game
