// The button that opens a panel's help text, or explains the selected node.
#pragma once

#include "ui/elements/Button.h"
#include "ui/help/SimpleNodeHelper.h"

namespace game {

class SimpleNodeHelperButton : public UI::Button {
  BEHAVIOUR(SimpleNodeHelperButton, UI::Button)

 public:
  void Click() override;
  void Show();
  void Hide();
  void OnDisable() override;

  Ref<SceneObject> windowBackground;
  std::string helpText;  // translation key; empty: the present node's description

 private:
  void UpdateNewNode();

  Ref<SimpleNodeHelper> helper;  // made when it is first shown
  Ref<engine::Tracked> node;     // whose description it shows
};

}  // namespace game
