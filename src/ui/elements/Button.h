// A button of the editor's panels: background, icon, texts and collider, which are found by themselves.
#pragma once

#include "ui/elements/UIElement.h"

namespace game::UI {

class Button : public UIElement {
  BEHAVIOUR(Button, UIElement)

 public:
  void Init();
  void Title(const std::string& text);
  void SetIcon(AnyEnum type);
  void Toggle(bool enable) override;
  virtual void Click();

  MaterialPtr materialEnabled, materialDisabled;
  Ref<MeshRenderer> bkg;
  std::vector<Ref<Text3D>> texts;
  Ref<MeshRenderer> icon;
  Ref<Collider> collider;
  Callback<> clickButton;

 private:
  bool inited = false;
};

}  // namespace game::UI
