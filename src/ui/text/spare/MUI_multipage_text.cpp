/*
 * Shows a long text in pages: the text is wrapped and split into lines, and only the lines of one
 * page are written back to the text component. OnStart and PrepareText both lead to
 * SetTextInternal, which opens the first page. After that lineToShow points to the first line of
 * the next page, not of the one on show, and Next and Prev reckon from there.
 */
#include "ui/text/spare/MUI_multipage_text.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(MUI_multipage_text) {
  table.Fields<&MUI_multipage_text::maxLines, &MUI_multipage_text::activateOnStart, &MUI_multipage_text::resetOnOpen,
               &MUI_multipage_text::closeOnEnd, &MUI_multipage_text::translate, &MUI_multipage_text::buttonClose,
               &MUI_multipage_text::buttonNext, &MUI_multipage_text::buttonPrev, &MUI_multipage_text::text>();
  table.Operation<&MUI_multipage_text::PrepareText>("PrepareText");
  table.Operation<&MUI_multipage_text::Next>("Next");
  table.Operation<&MUI_multipage_text::Prev>("Prev");
  table.Operation<&MUI_multipage_text::CloseNow>("CloseNow");
}

void MUI_multipage_text::OnCreate() {
  if (!text) text = Object().Get<Text3D>();
}

void MUI_multipage_text::OnEnable() {
  // No lines exist until a text has been set, so enabling the object before that changes nothing.
  if (!resetOnOpen || lines.empty()) return;
  lineToShow = 0;
  ShowLines();
}

void MUI_multipage_text::OnStart() {
  if (activateOnStart && text) SetTextInternal(text->text);
}

void MUI_multipage_text::PrepareText(std::string t) {
  // Finds the text even if the call comes before OnCreate.
  if (!text) text = Object().Get<Text3D>();
  SetTextInternal(std::move(t));
}

void MUI_multipage_text::SetTextInternal(std::string t) {
  for (const Ref<SceneObject>& button : {buttonClose, buttonPrev, buttonNext})
    if (button) button->SetActive(false);
  if (!text) return;
  text->text = translate ? Trl::Get(t) : std::move(t);
  // Wrapping measures boxes along the world's axes.
  const engine::Quat turn = text->Place().Turn();
  text->Place().SetTurn(engine::kNoTurn);
  // The breaks must be in the text when this returns, since the lines are split from it right
  // after.
  text->Object().Send(UiMessage::BreakNow, {}, Receiver::required);
  text->Place().SetTurn(turn);
  lines.clear();
  for (const std::string_view line : engine::Split(text->text, '\n')) lines.emplace_back(line);
  lineToShow = 0;
  ShowLines();
}

void MUI_multipage_text::ShowLines() {
  const int count = int(lines.size()), pageLines = std::max(maxLines, 1);
  const int first = lineToShow, end = std::min(count, first + pageLines);
  std::string page;
  for (int i = first; i < end; ++i) {
    const std::string& line = lines[size_t(i)];
    if ((i == first || i == end - 1) && IsEmpty(line)) continue;
    if (i != first) page += '\n';
    page += line;
  }
  // May pass the end: 30 lines at 12 a page give 12, 24 and 36, and at 36 Next has no page left.
  lineToShow += pageLines;
  if (text) text->text = page;
  const bool isLast = lineToShow >= count;
  if (buttonNext) buttonNext->SetActive(!isLast);
  if (buttonClose && isLast) buttonClose->SetActive(true);
  if (buttonPrev) buttonPrev->SetActive(first > 0);
}

void MUI_multipage_text::Next() {
  if (lineToShow < int(lines.size())) {
    ShowLines();
  } else if (closeOnEnd) {
    CloseNow();
  }
}

void MUI_multipage_text::Prev() {
  // Goes back over the page on show and the one before it: from 36 to 12, and ShowLines then moves
  // on to 24.
  lineToShow = std::max(lineToShow - 2 * std::max(maxLines, 1), 0);
  ShowLines();
}

void MUI_multipage_text::CloseNow() {
  Object().SetActive(false);
}

bool MUI_multipage_text::IsEmpty(std::string_view line) {
  return line.find_first_not_of(" \r\n") == line.npos;
}

}  // namespace game
