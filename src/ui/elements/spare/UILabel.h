// A text that can look disabled.
#pragma once

#include "ui/elements/UIElement.h"

namespace game::UI {

class UILabel : public UIElement {
  BEHAVIOUR(UILabel, UIElement)

 public:
  void Toggle(bool enable) override;

  Ref<Text3D> textMesh;
};

}  // namespace game::UI
