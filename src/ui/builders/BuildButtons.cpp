// Buttons, rows and tabs.
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/elements/RadioGroup.h"
#include "ui/elements/Tab.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/text/IconBeforeText.h"
#include "ui/windows/WindowItem.h"

namespace game {

using engine::FontStyle;
using namespace parts;

namespace {

// The common start of Button, MainButton, IconButton and Tile: frame, touch, click and action. The
// callers put the content on it and finish it. A button without text is named after its icon.
MUI_click_Effect& MakeButton(const Area& area, const Face& face, const Press& press) {
  SceneObject& button = Child(area, face.text.empty() ? face.icon : face.text, kControlDepth);
  // What is lower than a row gets the frame of a chip; one exactly as high is still a button.
  const FrameKind kind = area.Height() < Sizes().row ? FrameKind::chip : FrameKind::button;
  Show(button, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(kind, face.look));
  Touchable(button, area.Size());
  MUI_click_Effect& effect = button.Add<MUI_click_Effect>();
  // Other looks get no pressed material here and keep their colour while they are held.
  if (face.look == FrameLook::normal) effect.material = Theme::FrameMaterial(kind, FrameLook::pressed);
  if (face.isWayOn) button.Add<ControllerSelectable>().isWayOn = true;
  press.AddTo(button);
  return effect;
}

Tone TextToneOn(FrameLook look) {
  return look == FrameLook::accent ? Tone::onAccent : Tone::text;
}

// The icon and the texts of a button, side by side.
void FillButton(Area inside, const Face& face, Letters size) {
  // The order of cuts matters: the icon takes the left side first, then the second line the
  // bottom, and the text gets the rest. So both lines begin beside the icon.
  const Tone tone = TextToneOn(face.look);
  const Writing name{size, tone, true, face.atLeft ? Build::kLeft : Build::kMiddle};
  constexpr float kGap = 0.2f;
  // Tone::text stands for no choice: the icon then takes the tone of the text, which is onAccent
  // on an accent button. Any other tone is kept.
  const Tone iconTone = face.iconTone == Tone::text ? tone : face.iconTone;
  MeshRenderer* icon = nullptr;
  if (!face.icon.empty()) {
    const Vec2 room(Sizes().buttonIcon, inside.Height());
    // An icon without text stands in the middle, unless the button belongs to a menu, where it
    // lines up with the icons of its neighbours.
    const bool isAlone = face.text.empty() && !face.atLeft;
    icon = &Build::Icon(isAlone ? inside.Middle(room) : inside.Left(room.x, kGap), face.icon, iconTone);
  }
  if (!face.below.empty()) {
    const Tone second = face.look == FrameLook::accent ? Tone::onAccent : Tone::second;
    // In a button with 1 unit of height inside, this line gets 0.42 and the text above it 0.58.
    Build::Label(inside.Bottom(inside.Height() * 0.42f, 0), face.below, {Letters::label, second, false, name.side});
  }
  if (face.text.empty()) return;
  Text3D& label = Build::Label(inside, face.text, name);
  // Just a centred single line with an icon needs pairing; in the other cases the icon stays at
  // the left edge.
  if (!icon || face.atLeft || !face.below.empty()) return;
  IconBeforeText& pair = label.Object().Add<IconBeforeText>();  // both together stand in the middle
  pair.icon = icon->Object();
  // From the edge of the text to the middle of the icon: with an icon 0.5 wide, 0.2 + 0.25 = 0.45.
  pair.distance = kGap + Sizes().buttonIcon / 2;
  // The width is what remains after the icon's cut, so the widest text still leaves room for the
  // icon.
  pair.widestText = inside.Width();
  pair.Arrange();
}

}  // namespace

MUI_click_Effect& Build::Button(const Area& area, const Face& face, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, face, press);
  // The button already stands in the middle of the area, so its content starts from a new area
  // around 0; using the old one would add its centre twice.
  FillButton(Area(button.Object(), area.Size()).Inside({0.28f, 0.08f}), face, Letters::row);
  return Finish(button);
}

MUI_click_Effect& Build::MainButton(const Area& area, Face face, const Press& press) {
  // Whatever look the caller gave is replaced; the face came by value, so the caller's stays as it
  // was. This has to precede MakeButton, which picks the frame by it.
  face.look = FrameLook::accent;
  MUI_click_Effect& button = MakeButton(area, face, press);
  button.SoundNumDown = int(UiSound::confirm);
  ControllerSelectionWindow::StartOn(button);
  FillButton(Area(button.Object(), area.Size()).Inside({0.32f, 0.12f}), face, Letters::mainButton);
  return Finish(button);
}

MUI_click_Effect& Build::IconButton(const Area& area, const std::string& icon, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, {.text = {}, .icon = icon}, press);
  // The icon keeps the theme's size however large the button is.
  Icon(Area(button.Object(), Vec2(Sizes().buttonIcon)), icon);
  return Finish(button);
}

MUI_click_Effect& Build::Tile(const Area& area, const Face& face, const Press& press) {
  MUI_click_Effect& button = MakeButton(area, face, press);
  Area inside = Area(button.Object(), area.Size()).Inside({0.1f, 0.12f});
  const Tone tone = TextToneOn(face.look);
  // The text takes its 0.4 off the bottom first, so that the icon is centred in the space above it
  // and not in the whole tile.
  Label(inside.Bottom(0.4f, 0), face.text, {Letters::label, tone, false, kMiddle});
  Icon(inside.Middle(Vec2(Sizes().tileIcon)), face.icon, face.iconTone == Tone::text ? tone : face.iconTone);
  return Finish(button);
}

MUI_click_Effect& Build::CloseButton(const Area& area, const Press& press) {
  // Has no frame, just the icon, and so does without MakeButton. MUI_backButton lets the back key
  // do the same as a click.
  SceneObject& button = Child(area, "Close", kControlDepth);
  Touchable(button, area.Size());
  MUI_click_Effect& effect = button.Add<MUI_click_Effect>();
  effect.SoundNumDown = int(UiSound::back);
  button.Add<MUI_backButton>();
  // The pad's part is sized by the least touch size instead of the area. This call has to come
  // before the next line, which relies on the ControllerSelectable being there.
  SelectAs(button, area, area.Middle(Vec2(Sizes().leastTouch)));
  ControllerSelectable& forPad = *button.Get<ControllerSelectable>();
  forPad.disableSelection = true;                                  // the pad has a button for it
  forPad.iconLocation = ControllerSelectable::eIconLocation::Top;  // beside it, a key's name would hide the title
  press.AddTo(button);
  Icon(Area(button, Vec2(Sizes().buttonIcon)), "window/close", Tone::second);
  return Finish(effect);
}

SceneObject& Build::BackKey(const Area& area, const Press& press) {
  // Gets neither a mesh nor a touch area: the action can be reached by the key alone.
  SceneObject& key = Child(area, "Back key", 0);
  press.AddTo(key);
  return Finish(key.Add<MUI_backButton>()).Object();
}

Text3D& Build::Badge(const Area& control, const std::string& text, FrameLook look) {
  const engine::TextFormat format = Theme::Text(EmOf(Letters::label), {}, FontStyle::bold);
  // The badge grows with its text but stays nearly square for a single digit: a text 0.1 wide
  // gives 0.38, one 0.5 wide gives 0.74.
  const Vec2 size(std::max(engine::TextLayout::Size(text, format).x + 0.24f, 0.38f), 0.4f);
  // Raised by half of its height, so that its middle lies on the control's upper edge, with the
  // right edges in line.
  const Area place = control.At({1, 1}, size).Moved({0, 0.2f});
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
  effect.SoundNumDown = int(UiSound::select);
  press.AddTo(row);

  Area inside = Area(row, area.Size()).Inside({0.3f, 0.04f});
  if (!face.icon.empty())
    item.meshFilters = {Icon(inside.Left(Sizes().rowIcon + 0.06f, 0.24f), face.icon, face.iconTone)};
  // Cut before the lower line, so the text at the right has the full height and the second line
  // runs under the name alone. With 6 units left beside the icon it gets 2.1.
  Area right = inside.Right(face.atRight.empty() ? 0 : inside.Width() * 0.35f);
  const Area below = inside.Bottom(face.below.empty() ? 0 : inside.Height() * 0.45f, 0);
  // All three are made even when their texts are empty, so that each keeps its index: 0 the name,
  // 1 the right, 2 below. The icon's list, in contrast, is filled just when there is an icon.
  item.textMeshes = {Label(inside, face.text),
                     Label(right, face.atRight, {Letters::label, Tone::second, false, kRight}),
                     Label(below, face.below, {Letters::label, Tone::second})};
  return Finish(item);
}

// Relies on the order in which Row() fills the lists: the frame is the first renderer, the name
// the first text. Both lists must have an entry.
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
    // The number of tabs made so far is the index of the next one, so nothing else may become a
    // child of this object before or within the loop. The labels hang on their tabs and do not
    // count.
    const std::string& text = texts[size_t(object.ChildCount())];
    SceneObject& tab = Child(place, text, kControlDepth);
    Show(tab, SlicedMesh::Frame(place.Size()), Theme::FrameMaterial(FrameKind::row, FrameLook::tab));
    Touchable(tab, place.Size());
    tab.Add<MUI_click_Effect>().SoundNumDown = int(UiSound::select);
    Label(Area(tab, place.Size()).Inside({0.15f, 0}), text, {Letters::row, Tone::second, false, kMiddle});
    Finish(tab.Add<Tab>());
  }
  // The group is set up once its tabs exist, and the callback is in place before the first choice,
  // so that any call this choice makes reaches it.
  group.Init();
  group.itemChanged = changed;
  group.SetActiveItem(active);
  return Finish(group);
}

}  // namespace game
