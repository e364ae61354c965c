// A line of the controls help: the button of an action, and what it does.
#pragma once

#include "flight/pad/eAction.h"
#include "ui/common/Common.h"

namespace game {

class PadSign;

class ControlsHelpLine : public Behaviour {
  BEHAVIOUR(ControlsHelpLine, Behaviour)

 public:
  void UpdateText();
  void OnEnable() override { UpdateText(); }

  eAction action = eAction::none;
  int actionDir = 0;  // 1, -1: one side of an axis
  Ref<PadSign> sign;
  Ref<Text3D> actionName;
  Ref<SceneObject> stripe;  // behind every other line
};

}  // namespace game
