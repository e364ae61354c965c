// A text field of one line: cursor, scrolling, password mask; typed into with a keyboard, the system's on-screen one or
// the game's own.
#pragma once

#include "ui/fields/TextField.h"

namespace game {

class MUI_ScreenKeyboard;
class MUI_Show_ScreenKeyboard;

class MUI_InputText : public TextField {
  BEHAVIOUR(MUI_InputText, TextField)

 public:
  void SetText(const std::string& t);  // the cursor goes to the end
  void SetText(const std::string& t, int cursorPos);
  void UpdateText();  // after passwordInput was switched
  void SetKeyboardInputActive(bool active);
  void Click() { DoClick(false); }
  void ControllerClick() { DoClick(true); }  // from a gamepad
  void CloseKeyboard() override;
  void AddScreenKeyboardInput(char32_t c);
  void SetIsInputOfScreenKeyboard(MUI_ScreenKeyboard* owner);
  void SetAllowInputInScreenKeyboard() { allowInputInScreenKeyboard = true; }
  void Initialize() override;

  bool onlySoftwareKeyboard = false;  // on phones a click opens the game's own keyboard
  bool emailInput = false;
  bool passwordInput = false;
  Callbacks<const std::string&> OnTextChanged;
  Callback<> onReturn;  // typing ended with the key that says "done"

  static inline Ref<MUI_InputText> currentInputOwner;

 private:
  void DoClick(bool fromController);
  void BeginTyping() override { SetKeyboardInputActive(true); }
  engine::Routine ReadKbdInput(int initCursorPos);
  bool TakeTyped();  // false: Return ended the typing
  bool TakeKey();
  void PutCursorAt(size_t place);
  void PutCursorAtClick();
  void SetCursorPos(std::u32string& textField, size_t cursorPos);
  int ScrolledBack(const std::u32string& shown, int from, int cursorPos) const;
  float AnchorShare() const;  // how much of the text lies left of its place
  MUI_InputText* FindNextInputText() const;
  bool ClosesOnPressElsewhere() const override { return !screenKeyboardOwner; }
  bool TakesTyping() const { return !screenKeyboardOwner || allowInputInScreenKeyboard; }

  std::u32string textBeforeCursor, textAfterCursor;
  int firstVisibleTextIndex = 0;
  std::u32string typedEarly;                 // after Tab, before this field took over
  std::optional<float> clickCursorHitPoint;  // where in the world the cursor shall go

  Ref<MUI_ScreenKeyboard> screenKeyboardOwner;  // whose input line this is
  bool allowInputInScreenKeyboard = false;
  std::u32string screenKeyboardInput;
};

}  // namespace game
