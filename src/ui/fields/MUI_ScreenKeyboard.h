// The game's own on-screen keyboard: letters, capitals and two pages of signs. It fills the field that opened it.
#pragma once

#include <array>

#include "ui/common/Common.h"

namespace game {

class MUI_InputText;
class MUI_MultilineInputText;

class MUI_ScreenKeyboard : public Behaviour {
  BEHAVIOUR(MUI_ScreenKeyboard, Behaviour)

 public:
  static constexpr std::string_view baseKeys = "qwertyuiopasdfghjklzxcvbnm@ .";
  static constexpr std::string_view shiftKeys = "QWERTYUIOPASDFGHJKLZXCVBNM@ .";
  static constexpr std::string_view sym1Keys = "1234567890_&%=+-*()!?'\":;,@ .";
  static constexpr std::string_view sym2Keys = "#/\\[]{}<>|$~^`            @ .";

  void Show(MUI_InputText* _fillInput, const std::string& label, SceneObject* _hideScreen);
  void Show(MUI_MultilineInputText& box, const std::string& label);  // in one line, with a sign for each line break
  // The scene's keyboard while a real pad is in use and the device has no keyboard of its own; otherwise none.
  static MUI_ScreenKeyboard* ForPad();
  void OnKeyPressed(std::string skey);  // the name of the key's object
  virtual void CloseKeyboard();
  void CancelKeyboard();  // the field has its old text again
  virtual void OnInputEnter();
  void Initialize();

  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

  Ref<Text3D> inputLabel;
  Ref<MUI_InputText> inputText;
  std::vector<Ref<SceneObject>> hideShowWindows;  // hidden while the keyboard is there
  bool errorMissingButtons = true;

 private:
  void InitTextKeys();
  void FillTextKeys();
  void FillField();
  int FindKeyIndex(const std::string& skey) const;
  char GetCurrentKey(int i) const;
  static SceneObject* FindObject(const SceneObject& parent, std::string_view name);
  static std::string TrimEndLineCharacters(std::string_view text);

  Ref<MUI_InputText> fillInput;
  Ref<MUI_MultilineInputText> fillBox;
  std::string textBefore;
  Ref<SceneObject> hideScreen;
  bool shiftMode = false;
  int symMode = 0;  // 0: letters; 1, 2: pages of signs
  std::array<Ref<Text3D>, baseKeys.size()> textKeys;
  Ref<Text3D> textSHIFT;
  Ref<SceneObject> iconSHIFT;
  Ref<Text3D> textSYMBOLS;
  bool initialized = false;
};

}  // namespace game
