/*
 * Answers questions about gamepads straight from Pads and keeps no state of its own between calls.
 */
#include "flight/ControllerInput.h"

#include "input/Pads.h"

namespace game {

using engine::PadElement;
using engine::Pads;

bool ControllerInput::HaveAttachedJoystick() {
  return !Pads::Attached().empty();
}

engine::Vec2 ControllerInput::GetUIBaseCameraVector() {
  return {Pads::Value(PadElement::rightStickX), Pads::Value(PadElement::rightStickY)};
}

}  // namespace game
