// A text field of one line: cursor, scrolling, password mask; typed into with a keyboard, the system's on-screen one or
// the game's own.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_ScreenKeyboard;
class MUI_Show_ScreenKeyboard;

class MUI_InputText : public Behaviour {
  BEHAVIOUR(MUI_InputText, Behaviour)

 public:
  const std::string& GetText() const { return textVal; }
  void SetText(const std::string& t);  // the cursor goes to the end
  void SetText(const std::string& t, int cursorPos);
  void UpdateText();  // after passwordInput was switched
  void SetKeyboardInputActive(bool active);
  void Click();
  void ControllerClick();  // from a gamepad
  void Down();
  void CloseKeyboard();
  void AddScreenKeyboardInput(char32_t c);
  void SetIsInputOfScreenKeyboard(MUI_ScreenKeyboard* owner);
  void SetAllowInputInScreenKeyboard() { allowInputInScreenKeyboard = true; }
  void Initialize();
  bool IsSelected() const { return selected; }

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<Text3D> textMesh;
  Ref<Text3D> emptyTextTip;
  bool onlySoftwareKeyboard = false;
  bool emailInput = false;
  bool passwordInput = false;
  bool hideTouchScreenKbdInput = false;
  std::string touchScreenKbdPlaceholderText;
  float cursorBlinkOnTime = 0.8f;
  float cursorBlinkOffTime = 0.6f;
  float scrollSpeed = 0.15f;
  std::string textVal;
  Callbacks<const std::string&> OnTextChanged;

  static inline Ref<MUI_InputText> currentInputOwner;

 private:
  bool selected = false;
  bool allowInputInScreenKeyboard = false;
  Ref<MUI_ScreenKeyboard> screenKeyboardOwner;
};

}  // namespace game
