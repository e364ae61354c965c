#include "flight/pad/ControllerInput.h"

#include "input/Pads.h"

namespace game {

using engine::PadElement;
using engine::Pads;

bool ControllerInput::HaveAttachedJoystick() {
  return !Pads::Attached().empty();
}

bool ControllerInput::HaveAttachedJoystickSupportingVibration() {
  return !Pads::Attached().empty() && Pads::Attached().front().motors > 0;
}

bool ControllerInput::HaveUIInputFromJoystick() {
  return GetUIActionPrevHold() || GetUIActionNextHold() || GetUIBaseCameraZoom() ||
         GetUIBaseCameraVector() != engine::Vec2(0);
}

bool ControllerInput::GetUIActionPrevHold() {
  return Pads::IsDown(PadElement::leftShoulder);
}
bool ControllerInput::GetUIActionNextHold() {
  return Pads::IsDown(PadElement::rightShoulder);
}

engine::Vec2 ControllerInput::GetUIBaseCameraVector() {
  return {Pads::Value(PadElement::rightStickX), Pads::Value(PadElement::rightStickY)};
}

bool ControllerInput::GetUIBaseCameraZoom() {
  return Pads::IsDown(PadElement::rightStick);
}

}  // namespace game
