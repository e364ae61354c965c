// A text field of many lines, wrapped to its area and scrolled line by line.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_MultilineInputText : public Behaviour {
  BEHAVIOUR(MUI_MultilineInputText, Behaviour)

 public:
  const std::string& GetText() const { return textVal; }
  void SetText(const std::string& text);  // the cursor goes to the start
  // cursorAtLine: shows a cursor that stands at the start of the next line at that line's end; -1: no such wish.
  void SetText(const std::string& text, int newCursorPos, int cursorAtLine, bool ensureVisible);
  std::string visualText() const;
  void SetKeyboardInputActive(bool active, bool skipFrame);
  void Click();
  void Down();
  void CloseKeyboard();
  void Initialize();

  // For layouts that spread one long text over several boxes.
  int GetMaxLines() const { return maxLinesCount; }
  const std::vector<std::string>& GetLines() const { return textLines; }
  const std::vector<float>& GetLinesY() const { return linePosY; }
  void SetLinesY(std::vector<float> lineY) { linePosY = std::move(lineY); }
  int GetCursorLine() const { return GetCursorLine(cursorPos); }
  int GetCursorLine(int pos) const;
  int GetLineStartCharIndex(int line) const;
  int GetCursorPosInLine() const { return GetCursorPosInLine(cursorPos); }
  int GetCursorPosInLine(int pos) const;
  Vec2 GetScale() const;
  void SetCursorPosition(Vec2 pos);  // from the text's place
  static MUI_MultilineInputText* GetCurrent() { return currentInputOwner.Get(); }

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<Text3D> textMesh;
  Ref<Text3D> emptyTextTip;
  bool hideTouchScreenKbdInput = false;
  std::string touchScreenKbdPlaceholderText;
  bool limitTextToArea = true;
  float cursorBlinkOnTime = 0.8f;
  float cursorBlinkOffTime = 0.6f;
  float scrollSpeed = 0.15f;
  int LimitCharacters = -1;  // -1: no limit
  std::string textVal;
  Callbacks<> linesChanged;
  Callbacks<const std::string&> textChanged;
  Callbacks<> onConfig;

  static inline Callbacks<MUI_MultilineInputText&> onFocus;
  static inline Ref<MUI_MultilineInputText> currentInputOwner;

 private:
  int maxLinesCount = 0;
  std::vector<float> linePosY;
  std::vector<std::string> textLines;
  int cursorPos = 0;
};

}  // namespace game
