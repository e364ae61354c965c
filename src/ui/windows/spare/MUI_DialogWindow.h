// A window whose texts, buttons and picture are set through calls by name.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_DialogWindow : public Behaviour {
  BEHAVIOUR(MUI_DialogWindow, Behaviour)

 public:
  void SetText(int index, const std::string& text);
  void SetText0(std::string text) { SetText(0, text); }
  void SetText1(std::string text) { SetText(1, text); }
  void SetText2(std::string text) { SetText(2, text); }
  void SetText3(std::string text) { SetText(3, text); }
  void ShowButton(int index);
  void HideButton(int index);
  void SetPictureMaterial(MaterialPtr mat);

  std::vector<Ref<Text3D>> textMesh;
  std::vector<Ref<SceneObject>> button;
  Ref<SceneObject> picture;

 private:
  void ToggleButton(int index, bool isShown);
};

}  // namespace game
