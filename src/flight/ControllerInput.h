// What the player does with a gamepad, as far as menus need it.
#pragma once

#include "base/Math.h"

namespace game {

class ControllerInput {
 public:
  static bool HaveAttachedJoystick();
  static bool HaveUIInputFromJoystick();        // a gamepad is in use
  static bool GetUIActionPrevHold();            // the shoulder buttons
  static bool GetUIActionNextHold();
  static engine::Vec2 GetUIBaseCameraVector();  // of the stick that moves cameras and lists
};

}  // namespace game
