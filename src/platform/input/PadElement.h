// The parts of a game pad by their place, alike on all makes.
#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

enum class PadElement : uint8_t {
  leftStickX,
  leftStickY,
  rightStickX,
  rightStickY,  // -1..1, right and up are positive
  leftTrigger,
  rightTrigger,  // 0..1
  south,
  east,
  west,
  north,  // the four buttons under the right thumb
  leftShoulder,
  rightShoulder,
  back,
  start,
  guide,
  leftStick,
  rightStick,  // pressed down
  up,
  right,
  down,
  left,  // the direction pad
  count
};

std::string_view PadElementName(PadElement element);

}  // namespace engine
