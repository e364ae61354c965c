// Hands a text field over to the game's own on-screen keyboard.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_InputText;
class MUI_ScreenKeyboard;

class MUI_Show_ScreenKeyboard : public Behaviour {
  BEHAVIOUR(MUI_Show_ScreenKeyboard, Behaviour)

 public:
  void Click();

  Ref<MUI_ScreenKeyboard> keyboard;
  Ref<MUI_InputText> inputField;
  std::string inputLabel;  // translation key or text
  Ref<SceneObject> hideScreen;
};

}  // namespace game
