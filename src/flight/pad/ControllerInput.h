// Stand-in: what the player does with a gamepad, as far as menus need it.
#pragma once

#include "base/Callback.h"
#include "base/Math.h"

namespace game {

class ControllerInput {
 public:
  static bool HaveAttachedJoystick();
  static bool HaveAttachedJoystickSupportingVibration();  // the first one does
  static bool HaveUIInputFromJoystick();                  // a gamepad is in use
  static bool GetUIActionPrevHold();                      // the shoulder buttons
  static bool GetUIActionNextHold();
  static engine::Vec2 GetUIBaseCameraVector();  // of the stick that moves cameras and lists
  static bool GetUIBaseCameraZoom();

  // False: there is no screen for it, and nothing happens.
  static bool OpenControlsSetup(const engine::Callback<>& /*callbackAfterClosed*/) { return false; }
  static void OnChangedLanguage() {}  // translates that screen
};

}  // namespace game
