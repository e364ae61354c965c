/*
 * Builds the interface's controls out of scene objects: an Area gives the place, a mesh with a
 * theme material the look, a collider the touch, and behaviours the reaction. Child makes an
 * object that is switched off; its components are added and set, and Finish or SetActive switches
 * it on. Window, Panel, Screen and ScrollList return an Area in which the caller goes on building.
 * Strips cut off an Area with Left, Right, Top or Bottom leave it smaller, so the order of these
 * calls is part of the layout.
 */
#include "ui/Build.h"

#include "core/Translate.h"
#include "core/Trl.h"
#include "graphics/Atlas.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "ui/CloudSave_Checkbox.h"
#include "ui/FadeInWindow.h"
#include "ui/InteractionUtility.h"
#include "ui/MUI_Checkbox.h"
#include "ui/MUI_ClippedScroll.h"
#include "ui/MUI_ClippedScroll_Bar.h"
#include "ui/MUI_Input.h"
#include "ui/MUI_ReleseButtonOnScrolling.h"
#include "ui/MUI_Screen.h"
#include "ui/MUI_Slider.h"
#include "ui/MUI_backButton.h"
#include "ui/MUI_click_Effect.h"
#include "ui/MUI_setup_LineBreak.h"
#include "ui/MUI_setup_Scaler.h"
#include "ui/MUI_setup_SliceCorners.h"
#include "ui/MUI_setup_TextArea.h"
#include "ui/PercentText.h"
#include "ui/Progressbar.h"
#include "ui/RadioGroup.h"
#include "ui/SlicedMesh.h"
#include "ui/Tab.h"
#include "ui/WindowItem.h"

namespace game {

using engine::FontStyle;
using engine::TextAlignment;
using engine::TextAnchor;

namespace {

// Nearer things are drawn later. All frames of a panel come first, then all icons, then all texts: each kind is drawn
// in one go.
constexpr float kControlDepth = -0.02f, kIconDepth = -0.005f, kTextDepth = -0.01f;
// Fifty times the step of a control, so that controls nested in one another behind a window still
// stay behind it.
constexpr float kWindowDepth = -1;

// Numbers of interface sounds.
constexpr int kBackSound = 1, kSelectSound = 3, kConfirmSound = 4;

const Theme::Sizes& Sizes() {
  return Theme::Get().sizes;
}
const Theme::Distances& Distances() {
  return Theme::Get().distances;
}

float EmOf(Letters size) {
  const Theme::Texts& texts = Theme::Get().texts;
  // The enumerator serves as the index, so this order has to follow that of Letters.
  return std::array{texts.label, texts.row, texts.title, texts.mainButton}[size_t(size)];
}

// Off until Finish: its hooks find it complete, also when it is built while the scene runs.
SceneObject& Child(const Area& area, std::string_view name, float depth) {
  SceneObject& object = SceneObject::CreateInactive(name, &area.Object());
  object.SetLayer(engine::Layers::kMui);
  // The centre of the area becomes the origin of the child. Therefore an Area made of the child
  // and the same size covers the same place again.
  object.Place().SetLocalPosition({area.Center(), depth});
  return object;
}

// Takes a component but switches on its whole object, so call it after the other components have
// been added and set.
template <class T>
T& Finish(T& component) {
  component.Object().SetActive(true);
  return component;
}

MeshRenderer& Show(SceneObject& object, MeshPtr mesh, MaterialPtr material) {
  MeshRenderer& renderer = object.Add<MeshRenderer>();
  renderer.mesh = std::move(mesh);
  renderer.SetMaterial(std::move(material));
  return renderer;
}

// Touched, it is never smaller than a finger.
BoxCollider& Touchable(SceneObject& object, Vec2 size) {
  // Each side is raised on its own: a wide but low control gets a higher collider and keeps its
  // width.
  BoxCollider& box = object.Add<BoxCollider>();
  box.SetSize({glm::max(size, Vec2(Sizes().leastTouch)), 0});
  return box;
}

// Makes the frame, the collider and the press effect but leaves the object off, so that Button,
// MainButton, IconButton and Tile can add their contents before they call Finish.
MUI_click_Effect& MakeButton(const Area& area, const Face& face, const Press& press) {
  SceneObject& button = Child(area, face.text.empty() ? face.icon : face.text, kControlDepth);
  const FrameKind kind = area.Height() < Sizes().row ? FrameKind::chip : FrameKind::button;
  Show(button, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(kind, face.look));
  Touchable(button, area.Size());
  MUI_click_Effect& effect = button.Add<MUI_click_Effect>();
  // Only the normal look gets a material for being pressed; accented or selected faces keep the
  // one they have.
  if (face.look == FrameLook::normal) effect.material = Theme::FrameMaterial(kind, FrameLook::pressed);
  press.AddTo(button);
  return effect;
}

Tone TextToneOn(FrameLook look) {
  return look == FrameLook::accent ? Tone::onAccent : Tone::text;
}

// The icon and the texts of a button, side by side.
void FillButton(Area inside, const Face& face, Letters size) {
  const Tone tone = TextToneOn(face.look);
  const Writing name{size, tone, true, face.atLeft ? Build::kLeft : Build::kMiddle};
  if (!face.icon.empty()) {
    const float icon = Sizes().buttonIcon, gap = 0.2f;
    if (!face.atLeft) {  // both together stand in the middle
      // Measured in bold, because the name is written in bold. An icon of 0.3 and a text of 1.2
      // need 0.3 + 0.2 + 1.2 + 0.02 = 1.72, and a strip of that width is centred. The limit keeps
      // a long text within the button.
      engine::TextFormat format = Theme::Text(EmOf(size), {}, FontStyle::bold);
      const float text = engine::TextLayout::Size(Trl::Get(face.text), format).x;
      const float width = std::min(icon + gap + text + 0.02f, inside.Width());
      inside = inside.Middle({width, inside.Height()});
    }
    // Tone::text stands for no choice of its own: the icon then follows the button's text, which
    // is onAccent on an accented face. Any other tone is kept.
    const Tone iconTone = face.iconTone == Tone::text ? tone : face.iconTone;
    Build::Icon(inside.Left(icon, gap), face.icon, iconTone);
  }
  if (!face.below.empty()) {
    const Tone second = face.look == FrameLook::accent ? Tone::onAccent : Tone::second;
    // The second line is cut off before the name is written, so the name is centred in the upper
    // 58% of the height.
    Build::Label(inside.Bottom(inside.Height() * 0.42f, 0), face.below, {Letters::label, second, false, name.side});
  }
  if (!face.text.empty()) Build::Label(inside, face.text, name);
}

MaterialPtr CheckMaterial(CheckForm form, bool isOn) {
  // One material for each of 3 forms and 2 states, made when first asked for and shared from then
  // on. Changing one would change all boxes of that form, and the theme's colours are read only
  // once.
  static std::array<std::array<MaterialPtr, 2>, 3> materials;
  MaterialPtr& material = materials[size_t(form)][isOn];
  if (!material) {
    // Indexed by CheckForm, so the names have to stand in its order.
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
  const bool isSwitch = form == CheckForm::toggle;
  if (isSwitch) Build::Frame(area, FrameKind::row);
  Area rest = isSwitch ? area.Inside({0.3f, 0.04f}) : area;
  const Vec2 size = isSwitch ? Vec2(Sizes().switchWidth, Sizes().switchHeight) : Vec2(Sizes().checkBox);
  // A switch stands at the right end of its row, a box at the left before its text. The strip is
  // as high as the area, so Middle brings it down to the size of the shape.
  const Area shape = (isSwitch ? rest.Right(size.x) : rest.Left(size.x, 0.17f)).Middle(size);
  Build::Label(rest, text, {isSwitch ? Letters::row : Letters::label});

  SceneObject& object = Child(shape, text, kControlDepth);
  Show(object, SlicedMesh::Frame(size), CheckMaterial(form, true));  // boxes start in their checked look
  // The object stands where the small shape is, but the collider covers the whole area and must be
  // shifted back. With the area centred at 0 and the box at -2, its centre is 0 - (-2) = 2.
  Touchable(object, area.Size()).SetCenter({area.Center() - shape.Center(), 0});
  MUI_click_Effect& effect = object.Add<MUI_click_Effect>();
  effect.SoundNumDown = kSelectSound;
  Box& box = object.Add<Box>();
  box.materialOff = CheckMaterial(form, false);
  return box;
}

// Makes a new material at each call, unlike CheckMaterial, because tone, steps and cut are up to
// the caller.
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

MUI_Slider& MakeSlider(const Area& area) {
  const float length = area.Width();
  SceneObject& object = Child(area, "Slider", kControlDepth);
  // The scale holds the length, so the slider's own x spans 1 at any length. That is why the
  // collider is 1 wide and the knob is scaled by 1 / length: at length 4 by 0.25, which undoes the
  // stretching.
  object.Place().SetLocalScale({length, 1, 1});
  const Vec2 track(length, Sizes().sliderTrack), knobSize(Sizes().sliderKnobWidth, Sizes().sliderKnobHeight);
  Show(object, SlicedMesh::Frame(track, {length, 1}), BarMaterial(Tone::accent, 0, 0));
  object.Add<BoxCollider>().SetSize({1, Sizes().leastTouch, 0});
  MUI_click_Effect& effect = object.Add<MUI_click_Effect>();
  // A factor of 1 leaves the scale alone when the slider is pressed, as that scale is its length.
  effect.scaleMul = Vec3(1);
  effect.SoundNumDown = -1;

  SceneObject& knob = Child(Area(object, knobSize), "Knob", 0);
  knob.Place().SetLocalScale({1 / length, 1, 1});
  Finish(Show(knob, SlicedMesh::Frame(knobSize), KnobMaterial()));
  MUI_Slider& slider = object.Add<MUI_Slider>();
  slider.square = knob;
  // The knob's width as a share of the track: 0.2 on a length of 4 gives 0.05.
  slider.margin = knobSize.x / length;
  return slider;
}

// The accent stroke before a window's title.
const MeshPtr& SlantedMark() {
  static const MeshPtr mark = [] {
    auto mesh = std::make_shared<engine::Mesh>(*SlicedMesh::Square());
    // Adding a share of y to x makes the square lean: a corner at (0.5, 0.5) goes to (0.115,
    // 0.1875), one at (0.5, -0.5) to (0, -0.1875). The shared square itself is untouched, since
    // this is a copy.
    for (Vec3& corner : mesh->positions) corner = {corner.x * 0.115f + corner.y * 0.115f, corner.y * 0.375f, 0};
    return mesh;
  }();
  return mark;
}

// Icons under these paths bring their colours along, so Icon gives them the default Color and
// ignores the tone.
bool HasOwnColours(std::string_view icon) {
  return icon.starts_with("IconAtlas/eWare/") || icon.starts_with("eMissile/") || icon.starts_with("Planets/") ||
         icon.starts_with("ship_state/");
}

Text3D& MakeText(const Area& area, const std::string& text, const Writing& writing) {
  const float side = float(int(writing.side) - 1);  // -1 left, 0 middle, 1 right
  // The object gets no width and stands at the left edge, in the middle or at the right edge, from
  // where the text extends according to its anchor. Label and Paragraph set that anchor.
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
  // A key of the translations is replaced by its text, and the key itself is kept in Translate.
  // Other texts, such as names or amounts, are shown as they are.
  if (Trl::Has(text)) {
    label.text = Trl::Get(text);
    object.Add<Translate>().oryginalText = text;
  }
  return label;
}

MaterialPtr Faint(const MaterialPtr& look) {
  // Copied first, because the material handed in goes on serving as the normal look.
  auto faint = std::make_shared<engine::Material>(*look);
  faint->name += " faint";
  faint->SetColor(Color().WithAlpha(Theme::Get().motion.disabledOpacity));
  return faint;
}

const std::shared_ptr<const UIMaterialInteractionBehaviour>& InteractionLooks() {
  using enum UI::InteractionState;
  // Built once, at the first call. Each group bears the name of its normal material; tabs need a
  // group of their own because their looks differ from those of plain rows, although both are of
  // the row kind.
  static const auto looks = [] {
    auto all = std::make_shared<UIMaterialInteractionBehaviour>();
    for (const FrameKind kind : {FrameKind::window, FrameKind::button, FrameKind::row, FrameKind::chip}) {
      const MaterialPtr& normal = Theme::FrameMaterial(kind);
      all->groups.push_back(
          {normal->name,
           {{Normal, normal}, {Active, Theme::FrameMaterial(kind, FrameLook::selected)}, {Disabled, Faint(normal)}}});
    }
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
  return {};
}

// Gives an empty object to build on. It is switched on at once, so what the caller adds to it does
// not wait for Finish.
SceneObject& Build::Spot(const Area& area, std::string_view name) {
  SceneObject& object = Child(area, name, kControlDepth);
  object.SetActive(true);
  return object;
}

Camera& Build::UiCamera() {
  SceneObject& object = SceneObject::CreateInactive("MUI_Camera");
  Camera& camera = object.Add<Camera>();
  camera.orthographic = true;
  // The camera sees 10 units in height. Screen places its contents at a distance of 20, which has
  // to stay between near and far.
  camera.halfHeight = 5;
  camera.near = 0.1f;
  camera.far = 100;
  camera.layers = engine::Layers::Mask(engine::Layers::kMui);
  // Only the depth is cleared, so the picture of cameras with a lower order stays visible behind
  // the interface.
  camera.clear = Camera::Clear::depth;
  camera.order = 100;
  UI::InteractionUtility& looks = object.Add<UI::InteractionUtility>();
  looks.materialBehaviour = InteractionLooks();
  UI::InteractionUtility::instance = looks;  // at once: the scene's controls are built with it
  object.Add<MUI_Input>();
  return Finish(camera);
}

Area Build::Screen(Camera& camera, std::string_view name) {
  SceneObject& screen = SceneObject::Create(name, &camera.Object());
  screen.SetLayer(engine::Layers::kMui);
  screen.Place().SetLocalPosition({0, 0, 20});
  // The scale has to be set before the size is worked out from it. With a half height of 5 and a
  // scale of 0.5, the screen is 2 * 5 / 0.5 = 20 of its own units high, and the width follows from
  // the proportions of the display.
  screen.Add<MUI_setup_Scaler>().UpdateScale();
  const float height = 2 * camera.halfHeight / screen.Place().LocalScale().y;
  const float width = height * float(MUI_Screen::width()) / float(MUI_Screen::height());
  return Area(screen, {width, height}).Inside(Distances().screenEdge);
}

SceneObject& Build::Veil(const Area& screen) {
  // The depth is positive here, so the veil lies behind the object it belongs to. Its collider
  // takes the touches meant for what it covers.
  SceneObject& veil = Child(screen, "Veil", -kControlDepth);
  const Vec2 size(60, 30);  // whatever the screen is like
  Show(veil, SlicedMesh::Frame(size), Theme::PlainMaterial(Theme::Get().colours.veil));
  Touchable(veil, size);
  veil.SetActive(true);
  return veil;
}

Area Build::Window(const Area& screen, Vec2 size, const std::string& title, const Press& close) {
  SceneObject& window = Child(screen, title, kWindowDepth);
  // The window stands at the centre of the screen area, so the negative offset brings the veil
  // back to the origin of the screen's object. As a child of the window it goes when the window
  // goes.
  Veil(Area(window, screen.Size(), -screen.Center()));
  Area area(window, glm::min(size, screen.Size()));
  Show(window, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::window, FrameLook::dense));
  Touchable(window, area.Size());

  Area strip = area.Top(Sizes().windowTitle, 0);
  Rule(strip.At({0, -1}, {strip.Width() - 0.6f, 0}));
  // Each cut shortens the strip, so the title comes last and gets what the close button and the
  // mark leave. Without a close press nothing is cut off at the right.
  if (!close.IsNothing()) CloseButton(strip.Right(1.1f, 0), close);
  const Area mark = strip.Left(Sizes().windowTitleLeft, 0);
  Finish(Show(Child(mark.Moved({0.125f, 0}), "Mark", kIconDepth), SlantedMark(),
              Theme::PlainMaterial(ColourOf(Tone::accent))));
  Label(strip, title, {Letters::title, Tone::text, true});
  window.Add<FadeInWindow>();
  window.SetActive(true);
  return area.Inside({Distances().window, Distances().sidePanel});
}

Area Build::Panel(const Area& area, FrameLook look) {
  SceneObject& panel = Child(area, "Panel", kControlDepth);
  Show(panel, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::window, look));
  Touchable(panel, area.Size());
  panel.SetActive(true);
  // This area belongs to the panel's object: what is built in it is placed relative to the panel
  // and moves with it.
  return Area(panel, area.Size()).Inside(Distances().sidePanel);
}

MeshRenderer& Build::Frame(const Area& area, FrameKind kind, FrameLook look) {
  return Finish(Show(Child(area, "Frame", 0), SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(kind, look)));
}

void Build::Heading(const Area& area, const std::string& text) {
  const Writing writing{Letters::label, Tone::second, true};
  const Text3D& label = Label(area, text, writing);
  // The bounds are in units of the world, so they are divided by the scale of the area's object. A
  // text 3 wide at a scale of 0.5 takes 3 / 0.5 + 0.25 = 6.25; in an area 10 wide, the rule gets
  // the remaining 3.75 at the right.
  const float taken = label.WorldBounds().Size().x / MUI_ClippedScroll::Scale(area.Object(), true).x + 0.25f;
  if (taken < area.Width()) Rule(area.At({1, 0}, {area.Width() - taken, 0}));
}

void Build::Rule(const Area& area) {
  Finish(Show(Child(area, "Rule", kIconDepth), SlicedMesh::Frame({area.Width(), Sizes().line}),
              Theme::PlainMaterial(Theme::Get().colours.line)));
}

Text3D& Build::Label(const Area& area, const std::string& text, const Writing& writing) {
  Text3D& label = MakeText(area, text, writing);
  constexpr std::array<TextAnchor, 3> kAnchors = {TextAnchor::middleLeft, TextAnchor::middleCenter,
                                                  TextAnchor::middleRight};
  label.format.anchor = kAnchors[size_t(writing.side)];
  MUI_setup_TextArea& fit = label.Object().Add<MUI_setup_TextArea>();
  fit.W = area.Width();
  // At least one line high, so that an area without height still leaves room for its text.
  fit.H = std::max(area.Height(), label.format.LineHeight());
  return Finish(label);
}

Text3D& Build::Paragraph(const Area& area, const std::string& text, const Writing& writing) {
  // Starts at the top edge with an upper anchor, so that further lines grow downwards. The width
  // is kept because MakeText finds the left and right edges by it.
  Text3D& paragraph = MakeText(area.At({0, 1}, {area.Width(), 0}), text, writing);
  constexpr std::array<TextAnchor, 3> kAnchors = {TextAnchor::upperLeft, TextAnchor::upperCenter,
                                                  TextAnchor::upperRight};
  paragraph.format.anchor = kAnchors[size_t(writing.side)];
  paragraph.Object().Add<MUI_setup_LineBreak>().wantedWidth = area.Width();
  MUI_setup_TextArea& fit = paragraph.Object().Add<MUI_setup_TextArea>();
  fit.W = area.Width();
  fit.H = area.Height();
  return Finish(paragraph);
}

Text3D& Build::Credits(const Area& area, const std::string& amount, Letters size) {
  Area rest = area;
  // The icon is as wide as the letters' size, so it grows along with the amount beside it.
  Icon(rest.Left(EmOf(size), 0.12f), "base/credits", Tone::accent);
  return Label(rest, amount, {size, Tone::accent, true});
}

MeshRenderer& Build::Icon(const Area& area, const std::string& icon, Tone tone) {
  SceneObject& object = Child(area, icon, kIconDepth);
  // The shorter side counts, which keeps the icon square: in an area of 0.6 by 0.4 it measures
  // 0.4.
  object.Place().SetLocalScale({Vec2(std::min(area.Width(), area.Height())), 1});
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  // Without the atlas the renderer gets no mesh, but it is still made, so callers always have one
  // to refer to.
  return Finish(Show(object, icons ? icons->GetMesh(icon) : nullptr,
                     Theme::IconMaterial(HasOwnColours(icon) ? Color() : ColourOf(tone))));
}

MeshRenderer& Build::Picture(const Area& area, const std::string& texture, FrameKind corners) {
  auto material = std::make_shared<engine::Material>("picture", texture);
  material->SetTexture(engine::Texture::Find(texture));
  // Takes the cut of the given frame kind, so that the picture's corners match a frame of that
  // kind.
  material->SetFloat("_Cut", Theme::Get().frames[size_t(corners)].cut);
  material->SetColor("_Line", Theme::Get().colours.buttonLine);
  return Finish(Show(Child(area, texture, kIconDepth), SlicedMesh::Frame(area.Size()), std::move(material)));
}

MUI_click_Effect& Build::Button(const Area& area, const Face& face, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, face, press);
  FillButton(Area(button.Object(), area.Size()).Inside({0.28f, 0.08f}), face, Letters::row);
  return Finish(button);
}

MUI_click_Effect& Build::MainButton(const Area& area, Face face, const Press& press) {
  // The face is a copy, so its look can be replaced: the accent applies to the frame as well as to
  // the tones of icon and text, whatever the caller chose.
  face.look = FrameLook::accent;
  MUI_click_Effect& button = MakeButton(area, face, press);
  button.SoundNumDown = kConfirmSound;
  FillButton(Area(button.Object(), area.Size()).Inside({0.32f, 0.12f}), face, Letters::mainButton);
  return Finish(button);
}

MUI_click_Effect& Build::IconButton(const Area& area, const std::string& icon, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, {.text = {}, .icon = icon}, press);
  Icon(Area(button.Object(), Vec2(Sizes().buttonIcon)), icon);
  return Finish(button);
}

MUI_click_Effect& Build::Tile(const Area& area, const Face& face, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, face, press);
  Area inside = Area(button.Object(), area.Size()).Inside({0.1f, 0.12f});
  const Tone tone = TextToneOn(face.look);
  // The text takes its 0.4 from the bottom first; the icon is then centred in what is left above
  // it.
  Label(inside.Bottom(0.4f, 0), face.text, {Letters::label, tone, false, kMiddle});
  Icon(inside.Middle(Vec2(Sizes().tileIcon)), face.icon, face.iconTone == Tone::text ? tone : face.iconTone);
  return Finish(button);
}

// Has no frame, so it does not use MakeButton: only the icon is seen, but the whole area can be
// touched.
MUI_click_Effect& Build::CloseButton(const Area& area, const Press& press) {
  SceneObject& button = Child(area, "Close", kControlDepth);
  Touchable(button, area.Size());
  MUI_click_Effect& effect = button.Add<MUI_click_Effect>();
  effect.SoundNumDown = kBackSound;
  button.Add<MUI_backButton>();
  press.AddTo(button);
  Icon(Area(button, Vec2(Sizes().buttonIcon)), "window/close", Tone::second);
  return Finish(effect);
}

Text3D& Build::Badge(const Area& control, const std::string& text, FrameLook look) {
  const engine::TextFormat format = Theme::Text(EmOf(Letters::label), {}, FontStyle::bold);
  // A text 0.5 wide makes a badge of 0.74; one of 0.1 would make 0.34 and is raised to 0.38, so a
  // single digit does not get a badge that is too narrow.
  const Vec2 size(std::max(engine::TextLayout::Size(text, format).x + 0.24f, 0.38f), 0.4f);
  // Moved up by half its height, so that it straddles the upper edge of the control at the right
  // corner.
  const Area place = control.At({1, 1}, size).Moved({0, 0.2f});
  // Twice the depth of a control, so that the badge lies over one that was built in the same area.
  SceneObject& badge = Child(place, "Badge", 2 * kControlDepth);
  Show(badge, SlicedMesh::Frame(size), Theme::FrameMaterial(FrameKind::chip, look));
  badge.SetActive(true);
  return Label(Area(badge, size), text, {Letters::label, TextToneOn(look), true, kMiddle});
}

WindowItem& Build::Row(const Area& area, const RowFace& face, const Press& press) {
  SceneObject& row = Child(area, face.text, kControlDepth);
  WindowItem& item = row.Add<WindowItem>();
  item.objects = {row};
  item.renderers = {Show(row, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::row))};
  Touchable(row, area.Size());
  MUI_click_Effect& effect = row.Add<MUI_click_Effect>();
  effect.scaleMul = {0.98f, 0.98f, 1};
  effect.SoundNumDown = kSelectSound;
  press.AddTo(row);

  Area inside = Area(row, area.Size()).Inside({0.3f, 0.04f});
  if (!face.icon.empty())
    item.meshFilters = {Icon(inside.Left(Sizes().rowIcon + 0.06f, 0.24f), face.icon, face.iconTone)};
  // The right text gets 35% of the width that the icon leaves, the lower one 45% of the height,
  // and the name the rest. An empty text still gets a label, so textMeshes has the same three
  // entries in the same order.
  Area right = inside.Right(face.atRight.empty() ? 0 : inside.Width() * 0.35f);
  const Area below = inside.Bottom(face.below.empty() ? 0 : inside.Height() * 0.45f, 0);
  item.textMeshes = {Label(inside, face.text),
                     Label(right, face.atRight, {Letters::label, Tone::second, false, kRight}),
                     Label(below, face.below, {Letters::label, Tone::second})};
  return Finish(item);
}

// Needs an item made by Row: the first renderer is its frame and the first text its name. Both are
// set in either case, so a mark can also be taken back.
void Build::Mark(const WindowItem& row, bool isSelected) {
  const FrameLook look = isSelected ? FrameLook::selected : FrameLook::normal;
  row.renderers.front()->SetMaterial(Theme::FrameMaterial(FrameKind::row, look));
  row.textMeshes.front()->format.style = isSelected ? FontStyle::bold : FontStyle::normal;
}

UI::RadioGroup& Build::Tabs(const Area& area, const std::vector<std::string>& texts, const Callback<int>& changed,
                            int active) {
  SceneObject& object = Child(area, "Tabs", 0);
  UI::RadioGroup& group = object.Add<UI::RadioGroup>();
  for (const Area& place : Area(object, area.Size()).Columns(int(texts.size()))) {
    // The children so far are the tabs already made, so their count is the index of the next text:
    // 0 for the first, 1 for the second. Nothing else may be added to this object before or within
    // the loop.
    const std::string& text = texts[size_t(object.ChildCount())];
    SceneObject& tab = Child(place, text, kControlDepth);
    Show(tab, SlicedMesh::Frame(place.Size()), Theme::FrameMaterial(FrameKind::row, FrameLook::tab));
    Touchable(tab, place.Size());
    tab.Add<MUI_click_Effect>().SoundNumDown = kSelectSound;
    Label(Area(tab, place.Size()).Inside({0.15f, 0}), text, {Letters::row, Tone::second, false, kMiddle});
    Finish(tab.Add<Tab>());
  }
  // Init comes when all tabs exist, and the callback is set before the first tab is made active.
  group.Init();
  group.itemChanged = changed;
  group.SetActiveItem(active);
  return Finish(group);
}

MUI_Checkbox& Build::Switch(const Area& area, const std::string& text, eCheck setting) {
  MUI_Checkbox& box = MakeCheck<MUI_Checkbox>(area, text, CheckForm::toggle);
  // Set before Finish, so that the box knows its setting when its hooks run.
  box.stateNum = setting;
  return Finish(box);
}

CloudSave_Checkbox& Build::Check(const Area& area, const std::string& text, CheckForm form) {
  return Finish(MakeCheck<CloudSave_Checkbox>(area, text, form));
}

MUI_Slider& Build::Slider(const Area& area) {
  return Finish(MakeSlider(area));
}

MUI_Slider& Build::Slider(const Area& area, const std::string& text, eSlider setting) {
  Frame(area, FrameKind::row);
  Area inside = area.Inside({0.3f, 0.04f});
  // The percentage is cut off at the right first, so the name's 46% is a share of what remains,
  // and the slider gets the rest.
  Text3D& percent = Label(inside.Right(0.95f), "100%", {Letters::row, Tone::accent, false, kRight});
  Label(inside.Left(inside.Width() * 0.46f, 0.2f), text);
  MUI_Slider& slider = MakeSlider(inside);
  slider.val = setting;
  percent.Object().Add<PercentText>().slider = slider;
  return Finish(slider);
}

Progressbar& Build::Bar(const Area& area, Tone tone, int steps) {
  SceneObject& bar = Child(area, "Bar", kIconDepth);
  // Only the area's width counts; the height comes from the theme.
  Show(bar, SlicedMesh::Frame({area.Width(), Sizes().bar}), BarMaterial(tone, steps, 0.07f));
  return Finish(bar.Add<Progressbar>());
}

Build::List Build::ScrollList(const Area& area) {
  const Vec2 seen = area.Size();
  // The view's origin is the middle of its upper edge, so everything in it lies at negative y,
  // from 0 down to -seen.y.
  SceneObject& object = Child(area.At({0, 1}, {seen.x, 0}), "List", 0);
  MUI_ClippedScroll& view = object.Add<MUI_ClippedScroll>();
  view.scrollSize = seen;
  view.useBoundary = true;

  SceneObject& contents = SceneObject::Create("Contents", &object);
  contents.Add<MUI_ReleseButtonOnScrolling>();
  view.container = contents;

  // The bar stands inside the view, too: drags that begin outside of it do not scroll.
  const Area barPlace(object, {}, {(seen.x - Sizes().scrollGrip) / 2, -seen.y / 2});
  Finish(Show(Child(barPlace, "Track", 0), SlicedMesh::Frame({Sizes().scrollBar, seen.y}),
              Theme::PlainMaterial(Theme::Get().colours.scrollTrack)));
  SceneObject& bar = Child(barPlace, "Bar", kControlDepth);
  bar.Place().SetLocalScale({Sizes().scrollGrip, seen.y, 1});
  Show(bar, nullptr, Theme::FrameMaterial(FrameKind::chip, FrameLook::grip));
  bar.Add<MUI_setup_SliceCorners>();
  // Measured in the bar's own scale, so it is three times as wide as the grip and easier to catch.
  bar.Add<BoxCollider>().SetSize({3, 1, 0});
  view.scrollbarVert = Finish(bar.Add<MUI_ClippedScroll_Bar>()).Object();
  Finish(view);

  constexpr float kEndless = 10000, kBesideBar = 0.36f;
  // The contents leave 0.36 free at the right only: of 8, they get 7.64 with the centre at -0.18,
  // so from -4 to 3.64. A height of 10000 centred at -5000 puts the upper edge at 0, from where
  // callers can cut off row after row.
  return {&view, Area(contents, {seen.x - kBesideBar, kEndless}, {-kBesideBar / 2, -kEndless / 2})};
}

}  // namespace game
