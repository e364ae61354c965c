// Moves a selection frame, which several items share, onto the item that was clicked.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_Select : public Behaviour {
  BEHAVIOUR(MUI_click_Select, Behaviour)

 public:
  void Click();

  Ref<SceneObject> target;  // the frame
  Ref<SceneObject> hideTarget, hideTarget2;
  Ref<SceneObject> moveTo;  // none: onto the item itself
};

}  // namespace game
