// Shows in the settings which way of steering is chosen: its card is lit, and the value of the other one is faint.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ChoiceOfSteering : public Behaviour {
  BEHAVIOUR(ChoiceOfSteering, Behaviour)

 public:
  struct Way {
    Ref<SceneObject> on, off;  // the card's frames
    Ref<SceneObject> value;    // the slider that belongs to it
  };

  void OnEnable() override { Show(); }
  void OnLateFrame() override;

  Way joystick, tilt;  // a desk has no tilt

 private:
  void Show();

  bool isJoystickShown = false;
};

}  // namespace game
