/*
 * Deals the lines of one field out to several boxes and leads a tap on a box back to the field's
 * cursor. Each change of text runs ShowPages, which asks the owner for missing boxes and refills
 * them all; SpreadLines moves the field's lines apart to match the gaps between boxes. Attach must
 * come before anything else, as the other methods use `input`.
 */
#include "editor/dialogue/MultilineInputColliderSink.h"

#include "base/Text.h"
#include "editor/dialogue/MultilineInputColliderSinkSender.h"
#include "ui/fields/MUI_MultilineInputText.h"

namespace game {

BEHAVIOUR_TABLE(MultilineInputColliderSink) {}

void MultilineInputColliderSink::Attach(MUI_MultilineInputText& field) {
  input = field;
  field.textChanged.Add(this, [this](const std::string&) { ShowPages(); });
  field.onConfig.Add(this, &MultilineInputColliderSink::SpreadLines);
}

void MultilineInputColliderSink::Init(const std::string& text) {
  input->Initialize();
  input->SetText(text, 0, -1, false);
}

const std::string& MultilineInputColliderSink::GetText() const {
  return input->GetText();
}

// 7 lines give 6 / 7 + 1 = 1 page and 8 give 2; no lines still count as one page.
int MultilineInputColliderSink::GetTotalPages() const {
  return std::max(int(input->GetLines().size()) - 1, 0) / linesToOverflow + 1;
}

int MultilineInputColliderSink::GetOverflowIndex() const {
  return input->GetCursorLine() / linesToOverflow;
}

void MultilineInputColliderSink::ShowPages() {
  // Ends when the owner declines, and relies on it to append each box it returns. Empty text asks
  // for none, so a line whose last page was removed does not get it back.
  while (!GetText().empty() && GetTotalPages() > int(senders.size()))
    if (!onOverflow || !onOverflow()) break;
  for (size_t page = 0; page < senders.size(); ++page) senders[page]->SetText(TextOfPage(int(page)));
}

std::string MultilineInputColliderSink::TextOfPage(int page) const {
  if (GetText().empty()) return "";
  const std::vector<std::string>& lines = input->GetLines();
  std::string text;
  for (int i = page * linesToOverflow; i < std::min((page + 1) * linesToOverflow, int(lines.size())); ++i) {
    text += lines[size_t(i)];
    // A line broken by the field's width has no newline of its own; without one the box would join
    // it to the next.
    if (!text.ends_with('\n')) text += '\n';
  }
  return text;
}

// So the cursor stands where the boxes show its line.
void MultilineInputColliderSink::SpreadLines() {
  std::vector<float> tops = input->GetLinesY();  // of all lines but the first
  // tops[i] belongs to line i + 1: i = 5 is the last line of the first page and stays, i = 6 gives
  // 7 / 7 = 1 and moves down by one gap.
  for (size_t i = 0; i < tops.size(); ++i)
    tops[i] -= lineOffset * float((int(i) + 1) / linesToOverflow) * input->GetScale().y;
  input->SetLinesY(std::move(tops));
}

void MultilineInputColliderSink::SenderClicked(const MultilineInputColliderSinkSender& sender, Vec2 pos) {
  // The field measures from the first page, so a tap on a lower box is moved down by the distance
  // between the two.
  pos.y += sender.Place().Position().y - senders.front()->Place().Position().y;
  input->SetKeyboardInputActive(true, false);
  input->SetCursorPosition(pos);
}

void MultilineInputColliderSink::RemovePage(int idx) {
  const std::string_view text = GetText();
  const int begin = input->GetLineStartCharIndex(idx * linesToOverflow);
  const int end = input->GetLineStartCharIndex((idx + 1) * linesToOverflow);
  const int cursor = input->GetCursorPos();
  const std::string_view behind = engine::CutCharacters(text, end);
  std::string rest = std::string(engine::CutCharacters(text, 0, begin)).append(behind);
  // Without its last page the text would end in a newline, which counts as one more line and could
  // call for a new page.
  if (behind.empty() && rest.ends_with('\n')) rest.pop_back();
  // For a page from 40 to 70, a cursor at 20 stays, one at 55 goes to 40 and one at 90 to 60.
  input->SetText(rest, cursor < begin ? cursor : std::max(cursor - (end - begin), begin), -1, false);
}

}  // namespace game
