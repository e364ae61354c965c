/*
 * Builds the parts of the inspectors: the frame with its head, the columns, and rows for values,
 * names, switches, numbers and lists. Most builders take an area by reference and cut their own
 * strip off it, so the order of the calls is the order on the panel and the next call gets what is
 * left. They hand back the labels, icons and buttons that the panel fills later. Texts that come
 * later go through Write(), which fits them to the width of their label.
 */
#include "editor/inspectors/framework/BuildPanel.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "editor/EditorControls.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/RepeatWhileHeld.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/help/SimpleNodeHelperButton.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

constexpr float kColumnWidth = 4.88f, kPanelMargin = 0.26f;
constexpr float kToolbarRoom = 1.34f;  // what the bar of the logic's screen takes from the top
constexpr float kOverToolbar = 0.17f;  // a tall panel covers the buttons of that bar wholly
constexpr float kCaptionWidth = 1.35f;
constexpr float kSmallestLetters = 0.82f;  // of their full size, on one line
constexpr Writing kValueWriting{Letters::row, Tone::text, true};

Area CutRow(Area& area) {
  return area.Top(parts::Sizes().row);
}

// What is left of a row beside its caption.
Area BesideCaption(const Area& row, const std::string& caption) {
  // The caption is cut from the left, and the rest is returned for the value. Without a caption
  // the value has the whole row.
  Area inside = row.Inside({0.24f, 0.03f});
  if (!caption.empty()) Build::Label(inside.Left(kCaptionWidth), caption, {Letters::label, Tone::second});
  return inside;
}

Area RowPlate(Area& area, const std::string& name) {
  const Area row = CutRow(area);
  // The area is made anew on the plate, so that what is built on it belongs to the plate and not
  // to the column.
  const Area plate(Build::Spot(row, name), row.Size());
  Build::Frame(plate, FrameKind::row);
  return plate;
}

MeshRenderer& HiddenWarning(const Area& place) {
  MeshRenderer& sign = Build::Icon(place.Middle(Vec2(0.42f)), "window/warning", Tone::danger);
  sign.Object().SetActive(false);
  return sign;
}

SimpleNodeHelperButton& HelpButton(const Area& place, const Area& content) {
  // The help lies inside its background by the paddings of a window.
  SceneObject& background = Build::Spot(content.Moved({0, Window::OFFSET_Y}), "Place of the help");
  background.Place().SetLocalScale({content.Size() + Vec2(Window::PADDING_X, Window::PADDING_Y), 1});
  auto& helper =
      EditorControls::BareButton(place, "window/help", Tone::second, {}).Object().Add<SimpleNodeHelperButton>();
  helper.windowBackground = background;
  ControllerSelectable::Shortcut(helper, eAction::UI_Action_Context2).disableSelection =
      true;  // the pad starts on a row
  helper.Object().SetActive(false);
  return helper;
}

MUI_click_Effect& StepButton(const Area& place, const Callback<int>& add, int step) {
  // The sign is always written: 5 gives "+5" and -5 gives "-5". The text is also the name of the
  // button.
  const std::string text = fmt::format("{:+}", step);
  // The callback and the step are captured by value, since the button outlives this call.
  MUI_click_Effect& button = Build::Button(place, {}, {&place.Object(), [add, step] { add(step); }});
  button.Object().SetName(text);
  button.Object().Add<RepeatWhileHeld>();
  const Letters size = place.Width() < 1 ? Letters::label : Letters::row;
  Build::Label(Area(button.Object(), place.Size()).Inside(0.03f), text, {size, Tone::text, true, Build::kMiddle});
  return button;
}

// Broken where the longer line is shortest: at a blank, or anywhere in a script that has none.
std::string InTwoLines(const std::string& text, const engine::TextFormat& format) {
  const bool hasBlanks = text.find(' ') != std::string::npos;
  std::string best = text;
  // Starting with the width of the unbroken text means that it is returned unchanged if no break
  // makes it narrower.
  float narrowest = engine::TextLayout::Size(text, format).x;
  for (std::string_view rest = text; !rest.empty();) {
    // Taken before the next character is read, so it ends just before the place that is tried.
    const std::string_view first(text.data(), text.size() - rest.size());
    const char32_t next = engine::TakeCharacter(rest);
    constexpr char32_t kFirstIdeograph = 0x3000;
    // Nothing is broken before the first character. A text with blanks is broken at a blank only,
    // another one only before a character from 0x3000 on.
    if (first.empty() || (hasBlanks ? next != ' ' : next < kFirstIdeograph)) continue;
    // The blank at the break is dropped, while a character of a script without blanks begins the
    // second line. With letters of equal width, "Add new ship" becomes "Add new" over "ship", as
    // "new ship" would be one letter wider.
    std::string broken = fmt::format("{}\n{}", first, hasBlanks ? rest : std::string_view(text).substr(first.size()));
    const float width = engine::TextLayout::Size(broken, format).x;
    if (width >= narrowest) continue;
    narrowest = width;
    best = std::move(broken);
  }
  return best;
}

}  // namespace

// The panel's object stands in the upper right corner, and stays there when the window is resized.
Area BuildPanel::Room(const Area& screen, std::string_view name) {
  // The object is a point in the corner, so the area is moved back by half the screen to cover it
  // again: for 16 by 9 by -8 and -4.5.
  return Area(parts::Child(screen.At({1, 1}, Vec2(0)), name, -1), screen.Size(), screen.Size() * -0.5f);
}

Area BuildPanel::Frame(const Area& room, LevelEditorInspector& panel, PanelHead& head, PanelShape shape) {
  // One margin goes with each column and one closes the row: two columns give 2 * (4.88 + 0.26) +
  // 0.26 = 10.54. The height is the room less 1.34, or 0.17 more than the room for a tall panel.
  const Vec2 size(shape.columns * (kColumnWidth + kPanelMargin) + kPanelMargin,
                  room.Height() - (shape.isTall ? -kOverToolbar : kToolbarRoom));
  const Area place = room.At({1, -1}, size);
  Area area(Build::Panel(place, FrameLook::dense).Object(), size);
  parts::Navigable(area.Object());

  // The title strip is cut before the margins are taken, so it runs over the full width of the
  // panel.
  Area strip = area.Top(parts::Sizes().windowTitle, 0);
  area = area.Inside({kPanelMargin, 0});
  area.Bottom(kPanelMargin, 0);
  Build::Rule(area.Top(0));
  head.close = Build::CloseButton(strip.Right(0.95f, 0), {&panel, &LevelEditorInspector::Hide});
  // The pad has to be able to select the button, as the next line makes it start there.
  head.close->Object().Get<ControllerSelectable>()->disableSelection = false;
  ControllerSelectionWindow::StartOn(*head.close);  // who only looks, and presses Return, changes nothing
  head.helper = HelpButton(strip.Right(0.7f, -0.05f).Moved({0.05f, 0}), area);
  // The head is filled from both ends, and the title comes last because it takes what the buttons
  // and the icon leave.
  strip.Left(0.28f, 0);
  head.icon = Build::Icon(strip.Left(parts::Sizes().buttonIcon, 0.18f), "window/list", Tone::accent);
  head.title = Build::Label(strip, "", {Letters::title, Tone::text, true});
  return area;
}

std::vector<Area> BuildPanel::Columns(const Area& area) {
  // This fits a frame of two columns exactly: 10.54 less a margin at each side is 10.02, which is
  // 4.88 + 0.26 + 4.88.
  return area.Columns(2, kPanelMargin);
}

ValueRow BuildPanel::Choice(Area& area, const std::string& caption, const Press& press) {
  const Area place = CutRow(area);
  SceneObject& button = Build::Button(place, {}, press).Object();
  button.SetName(caption);
  // Caption, icon and value are laid on the button itself, so the whole row can be pressed.
  const Area face(button, place.Size());
  Area inside = BesideCaption(face, caption);
  ValueRow row;
  row.icon = Build::Icon(inside.Right(parts::Sizes().rowIcon), "window/plus", Tone::accent);
  row.badge = HiddenWarning(face.At({1, 1}, Vec2(0.2f)));
  row.label = Build::Label(inside, "", kValueWriting);
  return row;
}

ValueRow BuildPanel::Value(Area& area, const std::string& caption) {
  Area inside = BesideCaption(RowPlate(area, caption), caption);
  // The place of the warning is cut off even while the sign is hidden, so a long value does not
  // run under it.
  const Area sign = inside.Right(parts::Sizes().rowIcon);
  return {Build::Label(inside, "", kValueWriting), HiddenWarning(sign)};
}

ValueRow BuildPanel::Cycle(Area& area, const std::string& caption, const Press& previous, const Press& next) {
  constexpr float kArrow = 0.6f;
  Area inside = BesideCaption(RowPlate(area, caption), caption);
  SceneObject& left = EditorControls::BareButton(inside.Left(kArrow, -0.2f).Moved({-0.15f, 0}), "window/previous",
                                                 Tone::accent, previous)
                          .Object();
  SceneObject& right =
      EditorControls::BareButton(inside.Right(kArrow, -0.2f).Moved({0.15f, 0}), "window/next", Tone::accent, next)
          .Object();
  left.Add<ControllerNextSelection>().right = right;  // the rows above and below lie nearer
  right.Add<ControllerNextSelection>().left = left;
  return {Build::Label(inside, "", {Letters::row, Tone::text, true, Build::kMiddle}), {}};
}

NameRow BuildPanel::NameField(Area& area, const Callback<const std::string&>& changed) {
  const Area place = CutRow(area);
  MUI_InputText& field = Build::Field(place);
  field.Object().SetName("tUI_Name");
  field.OnTextChanged.Add(changed);

  const Area face(field.Object(), place.Size());
  Area inside = BesideCaption(face, "tUI_Name");
  // The sign and the red frame hang on this one object, so switching it shows or hides both.
  SceneObject& invalid = Build::Spot(face, "Invalid name");
  Build::Icon(inside.Right(0.42f).On(invalid).Moved({face.Width() / 2 - 0.45f, 0}), "window/warning", Tone::danger);
  // Over the field's own frame, and under its letters.
  engine::Transform& red = Build::Frame(Area(invalid, place.Size()), FrameKind::row, FrameLook::danger).Place();
  red.SetLocalPosition({0, 0, parts::kIconDepth - parts::kControlDepth});
  invalid.SetActive(false);

  engine::Transform& typed = field.textMesh->Place();
  // The letters start at the left end of what the caption and the warning sign have left, and the
  // next line limits them to its width.
  typed.SetLocalPosition({inside.Center().x - inside.Width() / 2, 0, typed.LocalPosition().z});
  field.textMesh->Object().Get<MUI_setup_TextArea>()->W = inside.Width();
  return {field, invalid};
}

CloudSave_Checkbox& BuildPanel::Switch(Area& area, const std::string& text, const Callback<bool>& changed) {
  const SwitchRow row = Switch(area, changed);
  row.box->Object().SetName(text);
  // The label is made empty and filled by Write(), so that a long translation is fitted to it.
  Write(*row.label, Trl::Get(text));
  return *row.box;
}

SwitchRow BuildPanel::Switch(Area& area, const Callback<bool>& changed) {
  const Area place = CutRow(area);
  CloudSave_Checkbox& box = Build::Check(place, "", CheckForm::toggle);
  box.Object().SetName("Switch");
  box.onSwitched.Add(changed);
  Area words = place.Inside({0.24f, 0.03f});
  // Cut off and dropped, so that the words end before the toggle.
  words.Right(parts::Sizes().switchWidth + 0.06f);
  return {box, Build::Label(words, "")};
}

// Two steps share a row; more take one for raising and one for lowering.
StepRows BuildPanel::Steps(Area& area, const Callback<int>& add, const std::vector<int>& steps) {
  constexpr float kGap = 0.08f;
  const int count = int(steps.size());
  const bool isOneRow = count <= 2;
  // Steps of 1 and 10 share four columns as -10, -1, +1, +10: the raising ones run from the middle
  // to the right, the lowering ones from the middle to the left. Steps of 1, 10 and 100 take two
  // rows of three, with each lowering button under its raising one.
  const std::vector<Area> upper = CutRow(area).Columns(isOneRow ? 2 * count : count, kGap);
  // A second row is cut from the area only when there are more than two steps.
  const std::vector<Area> lower = isOneRow ? upper : CutRow(area).Columns(count, kGap);
  StepRows rows;
  for (int i = 0; i < count; ++i) {
    const int step = steps[size_t(i)];
    rows.btnAdds.emplace_back(StepButton(upper[size_t(isOneRow ? count + i : i)], add, step));
    rows.btnSubs.emplace_back(StepButton(lower[size_t(isOneRow ? count - 1 - i : i)], add, -step));
  }
  return rows;
}

NumberRows BuildPanel::Number(Area& area, const std::string& caption, const Callback<int>& add,
                              const std::vector<int>& steps) {
  Area inside = RowPlate(area, caption).Inside({0.24f, 0.03f});
  if (!caption.empty()) Build::Label(inside.Left(inside.Width() / 2), caption, {Letters::label, Tone::second});
  // Beside a caption the number stands at the right; alone it stands in the middle of the row.
  const Writing writing{Letters::title, Tone::accent, true, caption.empty() ? Build::kMiddle : Build::kRight};
  const ValueRow value{Build::Label(inside, "", writing), {}};
  return {Steps(area, add, steps), value};
}

void BuildPanel::AddButton(Area& area, const std::string& text, const Press& press) {
  // The button is cut from the bottom, so it has to be made before a list takes the rest of the
  // area.
  Build::Button(area.Bottom(parts::Sizes().row), {text, "window/plus"}, press);
}

RowList BuildPanel::BareList(const Area& area, const Press& press) {
  Build::List list = Build::ScrollList(area);
  const Area first = CutRow(list.content);
  // The template stands beside the contents, which are emptied.
  WindowItem& row = Build::Row(Area(list.view->Object(), first.Size(), first.Center()), {}, press);
  row.Object().SetName("Row");
  // The template is never shown itself; it holds the look of the rows that are filled in later.
  row.Object().SetActive(false);
  // The ready-made labels are removed, and whoever builds the row must set textMeshes to labels of
  // its own, as List() does.
  for (const Ref<Text3D>& text : row.textMeshes) SceneObject::DestroyNow(&text->Object());
  if (press.IsNothing()) {  // the row is no button; it may hold some
    SceneObject::DestroyNow(row.Object().Get<MUI_click_Effect>());
    SceneObject::DestroyNow(row.Object().Get<BoxCollider>());
  }
  return {list.view, row};
}

RowList BuildPanel::List(const Area& area, const Press& press, const std::string& icon) {
  const RowList list = BareList(area, press);
  WindowItem& row = *list.rowTemplate;
  Area inside = list.Face().Inside({0.19f, -0.02f});
  if (!icon.empty()) row.meshFilters = {Build::Icon(inside.Right(parts::Sizes().rowIcon), icon, Tone::second)};
  const Area value = inside.Right(0.8f);
  // The order counts: the name comes first and the value at the right second.
  row.textMeshes = {Build::Label(inside, ""),
                    Build::Label(value, "", {Letters::row, Tone::accent, true, Build::kRight})};
  return list;
}

void BuildPanel::Write(Text3D& label, const std::string& text) {
  label.text = text;
  // A label that breaks its own lines needs no fitting, and one with neither helper keeps the text
  // as it is.
  if (auto* const lineBreak = label.Object().Get<MUI_setup_LineBreak>()) return lineBreak->BreakNowText(true);
  MUI_setup_TextArea* const fit = label.Object().Get<MUI_setup_TextArea>();
  if (!fit) return;
  // A line may shrink to 0.82 of its size before it is broken. In a width of 5, a text of 6 needs
  // 4.92 and stays on one line, while one of 6.5 needs 5.33 and gets two. A text that already has
  // a break keeps it.
  const bool isTooLong = engine::TextLayout::Size(text, label.format).x * kSmallestLetters > fit->W;
  if (isTooLong && text.find('\n') == std::string::npos) label.text = InTwoLines(text, label.format);
  // Comes last, since it has to measure the text with its final break.
  fit->CalculateText(true);
}

}  // namespace game
