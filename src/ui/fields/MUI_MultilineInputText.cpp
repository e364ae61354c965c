/*
 * Runs a text field of several lines. SetText cuts the text to its limits, wraps it into lines,
 * moves the window of visible lines to the cursor, draws them and tells the listeners. While the
 * field is selected, the routine ReadKbdInput calls ReadInput once a frame; that gathers typing,
 * one key and a click in an Edit and passes it to SetText if something changed. Keys and clicks
 * are resolved with textLines and lineLengths as the last SetText left them. Starting to read
 * closes the previous owner, be it a field of this type or of one line.
 */
#include "ui/fields/MUI_MultilineInputText.h"

#include <numeric>

#include "device/SystemKeyboard.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "ui/common/MUI_Input.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/TextSize.h"

namespace game {

using engine::Input;
using engine::Key;
using engine::SystemKeyboard;

namespace {

constexpr int kMostLines = 1000;  // of one field
constexpr std::array kKeys = {Key::del, Key::enter, Key::padEnter, Key::left, Key::right,
                              Key::up,  Key::down,  Key::home,     Key::end};

bool MayBreakBetween(char32_t before, char32_t after) {
  const bool isWide = TextSize::IsWide(before) || TextSize::IsWide(after);
  // Two narrow letters with no blank between them are never parted here; TextSize is asked only if
  // at least one of the two is wide.
  return before == ' ' || after == ' ' || (isWide && TextSize::MayBreakBetween(before, after));
}

}  // namespace

BEHAVIOUR_TABLE(MUI_MultilineInputText) {
  table.Fields<&MUI_MultilineInputText::limitTextToArea, &MUI_MultilineInputText::LimitCharacters>();
  table.Operation<&MUI_MultilineInputText::Click>("Click");
}

struct MUI_MultilineInputText::Edit {
  std::u32string text;
  int cursor = 0;
  int atLine = -1;        // the cursor shall be shown at the end of that line
  bool isForced = false;  // the cursor's look changes though its place does not
};

void MUI_MultilineInputText::OnStart() {
  TextField::OnStart();
  // An empty field takes over what its mesh already shows.
  if (textVal.empty() && textMesh) textVal = textMesh->text;
}

void MUI_MultilineInputText::Initialize() {
  if (!std::exchange(initialized, true)) SetText(textVal);
}

std::string MUI_MultilineInputText::visualText() const {
  return textMesh ? textMesh->text : "";
}

// The lines of a box: how many it holds, and where they end.
void MUI_MultilineInputText::UpdateTextProperties() {
  const Vec2 size = FieldSize();
  const float lineHeight = textMesh->format.LineHeight() * textMesh->Place().Scale().y;
  // Only a new width leads to a new measurement; otherwise the line count and positions stay as
  // they are.
  if (size.x == lastScaleX || size.x <= 0 || lineHeight <= 0)
    return;  // nothing is measured while a window is closed up
  lastScaleX = size.x;
  // A box 50 high with lines of 20 holds 2 of them. The small addend keeps a quotient such as
  // 2.9999, from rounding, at 3.
  maxLinesCount = std::clamp(int(size.y / lineHeight + 0.001f), 1, kMostLines);
  linePosY.clear();
  // These are the lower edges of the rows, going down from the text's place: -20, -40 and so on
  // for lines of 20.
  for (int i = 1; i <= maxLinesCount; ++i) linePosY.push_back(-float(i) * lineHeight);
  onConfig();
}

// Each line keeps its line break, so that all lines together are the text again.
MUI_MultilineInputText::Lines MUI_MultilineInputText::wrapToLines(std::u32string_view text) const {
  Lines lines;
  const float width = FieldSize().x;
  for (size_t end = text.find('\n'); end != text.npos; end = text.find('\n')) {
    WrapPiece(text.substr(0, end + 1), width, lines);
    text.remove_prefix(end + 1);
  }
  // The rest is added even when it is empty: "ab" with a line break gives two lines, the second
  // one empty, where the cursor can stand. Even an empty text thus has one line.
  WrapPiece(text, width, lines);
  return lines;
}

// A blank that does not fit begins the next line. A word that is wider than a whole line is cut.
void MUI_MultilineInputText::WrapPiece(std::u32string_view piece, float width, Lines& lines) const {
  size_t start = 0, lastBreak = 0;
  float lineWidth = 0;
  // The line break itself is not measured, and with a width of 0 the piece stays whole.
  for (size_t i = 0; i < piece.size() && piece[i] != '\n' && width > 0; ++i) {
    if (i > start && MayBreakBetween(piece[i - 1], piece[i])) lastBreak = i;
    lineWidth += WidthOf(piece[i]);
    // A line takes at least one character, however wide, so the loop always gets on. Reaching the
    // full width already counts as too wide.
    if (lineWidth < width || i == start) continue;
    // With letters 1 wide and a width of 5, "ab cdef" gets too wide at d. The last break lies
    // before c, so "ab " becomes a line and the next one starts with "cd", already measured as 2.
    const size_t end = lastBreak > start ? lastBreak : i;
    lines.emplace_back(piece.substr(start, end - start));
    start = end;
    lineWidth = WidthOf(piece.substr(start, i + 1 - start));
  }
  lines.emplace_back(piece.substr(start));
}

// The longest beginning of the text that its box can show.
size_t MUI_MultilineInputText::LengthThatFits(std::u32string_view text, const Lines& lines) const {
  const auto fits = [&](size_t length) { return int(wrapToLines(text.substr(0, length)).size()) <= maxLinesCount; };
  // Needs at least maxLinesCount lines. Their sum is only a first guess, since a cut text can wrap
  // differently: with room for two lines, "a", "b" and "c" on lines of their own give 4
  // characters, but the break after b would open a third line, so 3 remain.
  size_t length = 0;
  for (int i = 0; i < maxLinesCount; ++i) length += lines[size_t(i)].size();
  while (length > 0 && !fits(length)) --length;
  while (length < text.size() && fits(length + 1)) ++length;
  return length;
}

void MUI_MultilineInputText::SetText(const std::string& text) {
  SetText(text, 0, -1, true);
}

void MUI_MultilineInputText::SetText(const std::string& text, int newCursorPos, int cursorAtLine, bool ensureVisible) {
  std::u32string characters = ToCharacters(text);
  // Counted in characters, so no UTF-8 sequence is cut apart. -1 means no limit; other negative
  // values leave no text.
  if (LimitCharacters != -1) characters.resize(std::min(characters.size(), size_t(std::max(LimitCharacters, 0))));
  textVal = ToText(characters);
  cursorPos = newCursorPos;
  if (!initialized || !textMesh) return;

  UpdateTextProperties();
  Lines lines = wrapToLines(characters);
  if (limitTextToArea && maxLinesCount > 0 && int(lines.size()) > maxLinesCount) {
    characters.resize(LengthThatFits(characters, lines));
    textVal = ToText(characters);
    lines = wrapToLines(characters);
  }
  // Comes after the cuts, which may have left the text shorter than the wanted position. INT_MAX
  // becomes the end here.
  cursorPos = std::clamp(cursorPos, 0, int(characters.size()));
  const std::vector<std::string> before = std::exchange(textLines, {});
  lineLengths.clear();
  for (const std::u32string& line : lines) {
    textLines.push_back(ToText(line));
    lineLengths.push_back(int(line.size()));
  }
  // Needs the complete lineLengths, from which the cursor's line is found, and must precede
  // PlaceCursor, which counts rows from firstLineIndex.
  MoveWindowTo(GetCursorLine());
  PlaceCursor(cursorAtLine, ensureVisible);

  std::u32string visible;
  int newBreaks = 0;
  for (int i = firstLineIndex; i <= lastLineIndex; ++i) {
    // A wrapped line has no break of its own, so one is added for drawing only: "ab " and "cd" are
    // drawn with one new break, while textVal stays as it was.
    if (!visible.empty() && visible.back() != '\n') {
      visible += '\n';
      ++newBreaks;
    }
    visible += lines[size_t(i)];
  }
  SetTextMesh(visible);
  const std::string now = textVal;  // a listener may set another one
  textChanged(now);

  size_t changed = 0;
  for (size_t i = 0; i < std::min(before.size(), textLines.size()); ++i) changed += before[i] != textLines[i];
  // newBreaks is never negative, so -1 forces the report below. A letter typed within one line
  // changes that line alone and reports nothing; a word that moves to the next line changes two
  // and does.
  if (before.size() != textLines.size() || changed > 1) lastNewLinesCount = -1;
  if (lastWrapLinesCount == int(textLines.size()) && lastNewLinesCount == newBreaks) return;
  lastWrapLinesCount = int(textLines.size());
  lastNewLinesCount = newBreaks;
  linesChanged();
}

void MUI_MultilineInputText::MoveWindowTo(int line) {
  const int count = int(textLines.size());
  // A measured box holds at least one line, so 0 means that it has not been measured yet; then all
  // lines are shown.
  if (count <= maxLinesCount || maxLinesCount == 0) {
    firstLineIndex = 0;
  } else {
    firstLineIndex = std::min(firstLineIndex, line);
    firstLineIndex = std::max(firstLineIndex, line - maxLinesCount + 1);
    firstLineIndex = std::min(firstLineIndex, count - maxLinesCount);
  }
  lastLineIndex = (maxLinesCount > 0 ? std::min(firstLineIndex + maxLinesCount, count) : count) - 1;
}

void MUI_MultilineInputText::PlaceCursor(int cursorAtLine, bool ensureVisible) {
  cursorAtEndLine = false;
  if (!textMeshCursor) return;
  int line = GetCursorLine();
  int inLine = cursorPos - GetLineStartCharIndex(line);
  if (cursorAtLine >= 0 && cursorAtLine + 1 < int(textLines.size()) &&
      cursorPos == GetLineStartCharIndex(cursorAtLine + 1)) {
    line = cursorAtLine;
    inLine = lineLengths[size_t(line)];
    cursorAtEndLine = true;
  }
  const std::u32string shown = ToCharacters(textLines[size_t(line)]);
  // The upper edge of a row is the lower edge of the one before, hence the index row - 1. Without
  // measured rows the limit gives row 0.
  const int row = std::min(line - firstLineIndex, int(linePosY.size()));
  const Vec3 offset(WidthOf(std::u32string_view(shown).substr(0, size_t(inLine))) - CursorWidth() / 2,
                    row <= 0 ? 0 : linePosY[size_t(row) - 1], 0);
  textMeshCursor->Place().SetPosition(textMesh->Place().Position() + offset);
  if (MUI_ClippedScroll* const scroll = ensureVisible ? Object().GetUpwards<MUI_ClippedScroll>() : nullptr) {
    scroll->EnsureVisible(textMeshCursor->WorldBounds().min);
    scroll->EnsureVisible(textMeshCursor->WorldBounds().max);
  }
  KeepCursorInSight();
}

int MUI_MultilineInputText::GetCursorLine(int pos) const {
  int end = 0;
  for (size_t i = 0; i < lineLengths.size(); ++i) {
    end += lineLengths[i];
    if (end > pos) return int(i);
  }
  return std::max(int(lineLengths.size()) - 1, 0);
}

int MUI_MultilineInputText::GetLineStartCharIndex(int line) const {
  // A line behind the last one gives the length of the whole text, which End and the down arrow
  // use.
  const int count = std::clamp(line, 0, int(lineLengths.size()));
  return std::accumulate(lineLengths.begin(), lineLengths.begin() + count, 0);
}

int MUI_MultilineInputText::GetCursorPosInLine(int pos) const {
  return pos - GetLineStartCharIndex(GetCursorLine(pos));
}

Vec2 MUI_MultilineInputText::GetScale() const {
  return MUI_ClippedScroll::Scale(Object(), true);
}

void MUI_MultilineInputText::SetCursorPosition(Vec2 pos) {
  setClickCursorPos = pos;
}

void MUI_MultilineInputText::SetKeyboardInputActive(bool active, bool skipFrame) {
  if (!active) return CloseKeyboard();
  if (selected) return;
  skipNextReadFrame = skipFrame;
  BeginTyping();
}

// A finger points to where the cursor shall go, a pad does not.
void MUI_MultilineInputText::Click() {
  if (!ControllerInput::HaveUIInputFromJoystick())
    SetCursorPosition(Vec2(MUI_Input::hitPointMUI - textMesh->Place().Position()));
  BeginTyping();
}

void MUI_MultilineInputText::BeginTyping() {
  updatesSinceClick = 0;
  if (auto* const keyboard = MUI_ScreenKeyboard::ForPad())
    return keyboard->Show(*this, emptyTextTip ? emptyTextTip->text : "");
  if (selected) return;
  // An earlier routine that has not yet noticed its closing would otherwise go on beside the new
  // one once selected is true again.
  reading.Stop();
  reading = Run(ReadKbdInput(setClickCursorPos ? cursorPos : INT_MAX));  // what is tapped stays where it is
}

bool MUI_MultilineInputText::ClosesOnPressElsewhere() const {
  return !MUI_Input::IsWithinObject(&Object());
}

void MUI_MultilineInputText::CloseKeyboard() {
  if (!selected) return;
  CloseSystemKeyboard();
  selected = false;
  setClickCursorPos.reset();
  DestroyCursor();
  SetText(textVal);
  if (currentInputOwner == this) currentInputOwner = nullptr;
}

engine::Routine MUI_MultilineInputText::ReadKbdInput(int initCursorPos) {
  if (currentInputOwner) currentInputOwner->CloseKeyboard();
  if (MUI_InputText::currentInputOwner) MUI_InputText::currentInputOwner->CloseKeyboard();
  if (std::exchange(skipNextReadFrame, false)) co_await engine::FrameEnd();
  // Copied after the wait, so that a text set in the meantime is kept.
  const std::string oldText = textVal;
  const int oldCursor = cursorPos;
  selected = true;
  if (currentInputOwner != this) {
    currentInputOwner = this;
    onFocus(*this);
  }
  CreateCursor();
  // Follows CreateCursor, since PlaceCursor does nothing without a cursor.
  SetText(oldText, initCursorPos, -1, false);

  const std::shared_ptr<SystemKeyboard> keyboard = OpenSystemKeyboard(oldText, false, true, false);
  if (keyboard) {
    co_await engine::UnscaledSeconds(0.3);
    keyboard->SetText(oldText);  // some devices forget it while their keyboard opens
  }
  if (keyboard && !hideTouchScreenKbdInput) {  // which edits a copy by itself
    while (selected && keyboard->IsActive()) co_await engine::NextFrame();
    if (keyboard->GetStatus() == SystemKeyboard::Status::done) SetText(keyboard->Text());
    CloseKeyboard();
    co_return;
  }
  while (selected && (!keyboard || keyboard->IsActive())) {
    ReadInput(keyboard.get());
    co_await engine::NextFrame();
  }
  if (keyboard && keyboard->GetStatus() == SystemKeyboard::Status::cancelled) SetText(oldText, oldCursor, -1, true);
  CloseKeyboard();
}

void MUI_MultilineInputText::ReadInput(const SystemKeyboard* keyboard) {
  Edit edit;
  if (keyboard) {
    // The system keyboard holds the whole text, which replaces the field's own; the cursor goes to
    // its end.
    edit.text = ToCharacters(keyboard->Text());
    edit.cursor = int(edit.text.size());
  } else {
    const std::string_view typed = Input::Typed(this);
    // In most frames nothing comes: a long text is not taken apart for that.
    if (typed.empty() && !setClickCursorPos && std::ranges::none_of(kKeys, Input::IsDown)) return;
    edit = {ToCharacters(textVal), cursorPos};
    TakeTyped(edit, typed);
    TakeKey(edit);
  }
  if (setClickCursorPos) PutCursorAtClick(edit);
  const std::string text = ToText(edit.text);
  // SetText wraps the text anew and calls the listeners, so it is skipped when neither text, place
  // nor look has changed.
  if (text != textVal || edit.cursor != cursorPos || edit.isForced) SetText(text, edit.cursor, edit.atLine, true);
}

// Line breaks come by the key itself.
void MUI_MultilineInputText::TakeTyped(Edit& edit, std::string_view typed) {
  for (const char32_t c : ToCharacters(typed)) {
    if (c == '\n' || c == '\r' || IsToBeDropped(c)) continue;
    if (c != '\b') {
      edit.text.insert(size_t(edit.cursor++), 1, c);
    } else if (edit.cursor > 0) {
      edit.text.erase(size_t(--edit.cursor), 1);
    }
  }
}

// At most one key in a frame.
void MUI_MultilineInputText::TakeKey(Edit& edit) {
  if (Input::WentDown(Key::del)) {
    if (edit.cursor < int(edit.text.size())) edit.text.erase(size_t(edit.cursor), 1);
  } else if (Input::WentDown(Key::enter) || Input::WentDown(Key::padEnter)) {
    if (updatesSinceClick > 0) edit.text.insert(size_t(edit.cursor++), 1, '\n');  // not the press that opened it
  } else if (IsArrowDue(Key::left)) {
    MoveLeft(edit);
  } else if (IsArrowDue(Key::right)) {
    MoveRight(edit);
  } else if (IsArrowDue(Key::up)) {
    MoveByLine(edit, -1);
  } else if (IsArrowDue(Key::down)) {
    MoveByLine(edit, 1);
  } else if (Input::WentDown(Key::home)) {
    const int line = GetCursorLine();
    // At the end of a wrapped line the cursor is shown one line above the one its position belongs
    // to.
    edit.cursor = GetLineStartCharIndex(cursorAtEndLine && line > 0 ? line - 1 : line);
  } else if (Input::WentDown(Key::end) && !cursorAtEndLine) {
    edit.atLine = GetCursorLine();
    // Stops before a line break: a line from 0 with "ab" and a break ends at 3 - 1 = 2. On a
    // wrapped line the position is the next line's start, and atLine keeps the cursor on this one.
    edit.cursor = GetLineStartCharIndex(edit.atLine + 1) - (HasLineBreak(edit.atLine) ? 1 : 0);
  }
}

bool MUI_MultilineInputText::HasLineBreak(int line) const {
  return line >= 0 && line < int(textLines.size()) && textLines[size_t(line)].ends_with('\n');
}

// Where a line was wrapped, the cursor shows at the end of the upper line first, then at the start of the lower one.
void MUI_MultilineInputText::MoveLeft(Edit& edit) {
  ArrowMoved();
  if (edit.cursor == 0) return;
  const int above = GetCursorLine() - 1;
  if (cursorAtEndLine || GetCursorPosInLine() > 0 || above < 0 || HasLineBreak(above)) {
    --edit.cursor;
  } else {
    edit.atLine = above;
    edit.isForced = true;
  }
}

void MUI_MultilineInputText::MoveRight(Edit& edit) {
  ArrowMoved();
  if (cursorAtEndLine) {
    // The position stays and atLine remains -1, so SetText shows the cursor at the start of the
    // lower line.
    edit.isForced = true;
  } else if (edit.cursor < int(edit.text.size())) {
    const int line = GetCursorLine();
    ++edit.cursor;
    if (edit.cursor == GetLineStartCharIndex(line + 1) && !HasLineBreak(line)) edit.atLine = line;
  }
}

void MUI_MultilineInputText::MoveByLine(Edit& edit, int by) {
  ArrowMoved();
  const int line = GetCursorLine(), target = line + by;
  if (target < 0) {
    edit.cursor = 0;
  } else if (target >= int(textLines.size())) {
    // line is the last one here, so this is the end of the text.
    edit.cursor = GetLineStartCharIndex(line + 1);
  } else {
    const std::u32string present = ToCharacters(textLines[size_t(line)]);
    // The distance from the line's start is kept, not the number of letters, as letters differ in
    // width.
    const float x = WidthOf(std::u32string_view(present).substr(0, size_t(GetCursorPosInLine())));
    edit.cursor = GetLineStartCharIndex(target) + NearestPlaceInLine(target, x);
  }
}

int MUI_MultilineInputText::NearestPlaceInLine(int line, float x) const {
  if (line < 0) return 0;  // before the first frame there are no lines
  std::u32string letters = ToCharacters(textLines[size_t(line)]);
  // A place behind the break would already belong to the next line.
  if (letters.ends_with('\n')) letters.pop_back();
  float passed = 0;
  for (size_t i = 0; i < letters.size(); ++i) {
    const float width = WidthOf(letters[i]);
    // With letters 4 wide, x = 5 lies 1 into the second letter and gives 1, the place before it; x
    // = 7 lies 3 into it and gives 2.
    if (x < passed + width) return int(i) + (x - passed < width / 2 ? 0 : 1);
    passed += width;
  }
  return int(letters.size());
}

void MUI_MultilineInputText::PutCursorAtClick(Edit& edit) {
  UpdateTextProperties();  // the window may have been resized since the last letter
  const Vec2 click = *std::exchange(setClickCursorPos, std::nullopt);
  // The lower edges descend, so the first one below the click is that of its row: with -20, -40
  // and -60, a click at -25 gives row 1. One below them all is limited to the last row.
  const auto below = std::ranges::find_if(linePosY, [&](float y) { return y < click.y; });
  const int row = std::min(int(below - linePosY.begin()), std::max(int(linePosY.size()) - 1, 0));
  const int line = std::min(firstLineIndex + row, int(textLines.size()) - 1);
  const bool isBelowText = firstLineIndex + row > line;
  edit.cursor = isBelowText ? int(edit.text.size()) : GetLineStartCharIndex(line) + NearestPlaceInLine(line, click.x);
  // Lets a click at the right end of a wrapped line keep the cursor there instead of at the start
  // of the next.
  edit.atLine = line;
}

}  // namespace game
