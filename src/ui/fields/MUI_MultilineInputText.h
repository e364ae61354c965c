// A text field of many lines, wrapped to its area and scrolled line by line. Its text hangs from its upper left corner.
#pragma once

#include "ui/fields/TextField.h"

namespace game {

class MUI_MultilineInputText : public TextField {
  BEHAVIOUR(MUI_MultilineInputText, TextField)

 public:
  void SetText(const std::string& text);  // the cursor goes to the start
  // cursorAtLine: shows a cursor that stands at the start of the next line at that line's end; -1: no such wish.
  void SetText(const std::string& text, int newCursorPos, int cursorAtLine, bool ensureVisible);
  std::string visualText() const;
  void SetKeyboardInputActive(bool active, bool skipFrame);
  void Click();
  void CloseKeyboard() override;
  void Initialize() override;

  // For layouts that spread one long text over several boxes. Places count characters.
  int GetMaxLines() const { return maxLinesCount; }
  const std::vector<std::string>& GetLines() const { return textLines; }
  const std::vector<float>& GetLinesY() const { return linePosY; }
  void SetLinesY(std::vector<float> lineY) { linePosY = std::move(lineY); }
  int GetCursorPos() const { return cursorPos; }
  int GetCursorLine() const { return GetCursorLine(cursorPos); }
  int GetCursorLine(int pos) const;
  int GetLineStartCharIndex(int line) const;
  int GetCursorPosInLine() const { return GetCursorPosInLine(cursorPos); }
  int GetCursorPosInLine(int pos) const;
  Vec2 GetScale() const;
  void SetCursorPosition(Vec2 pos);  // from the text's place
  static MUI_MultilineInputText* GetCurrent() { return currentInputOwner.Get(); }

  void OnStart() override;

  bool limitTextToArea = true;
  int LimitCharacters = -1;  // -1: no limit
  Callbacks<> linesChanged;
  Callbacks<const std::string&> textChanged;
  Callbacks<> onConfig;  // lines were measured anew

  static inline Callbacks<MUI_MultilineInputText&> onFocus;
  static inline Ref<MUI_MultilineInputText> currentInputOwner;

 private:
  using Lines = std::vector<std::u32string>;
  struct Edit;  // what one frame of typing does

  void UpdateTextProperties();
  Lines wrapToLines(std::u32string_view text) const;
  void WrapPiece(std::u32string_view piece, float width, Lines& lines) const;
  size_t LengthThatFits(std::u32string_view text, const Lines& lines) const;
  void MoveWindowTo(int line);
  void PlaceCursor(int cursorAtLine, bool ensureVisible);
  int NearestPlaceInLine(int line, float x) const;
  bool HasLineBreak(int line) const;  // the author's; others were wrapped

  engine::Routine ReadKbdInput(int initCursorPos);
  void ReadInput(const engine::SystemKeyboard* keyboard);
  void TakeTyped(Edit& edit, std::string_view typed);
  void TakeKey(Edit& edit);
  void MoveLeft(Edit& edit);
  void MoveRight(Edit& edit);
  void MoveByLine(Edit& edit, int by);
  void PutCursorAtClick(Edit& edit);
  void BeginTyping() override;
  bool ClosesOnPressElsewhere() const override;

  int maxLinesCount = 0;
  std::vector<float> linePosY;  // the lowest point of so many lines, from the text's place
  std::vector<std::string> textLines;
  std::vector<int> lineLengths;
  int firstLineIndex = 0, lastLineIndex = 0;  // those that are seen
  int cursorPos = 0;
  bool cursorAtEndLine = false;  // it stands at a line's start but is shown at the end of the line above
  float lastScaleX = 0;
  std::optional<Vec2> setClickCursorPos;
  int lastNewLinesCount = 0, lastWrapLinesCount = 0;  // of the layout that was told last
  bool skipNextReadFrame = false;
};

}  // namespace game
