// Makes of game pads. Tables of button signs know each by an id, and its elements by numbers of their own.
#pragma once

#include <string_view>

#include "input/PadElement.h"

namespace engine {

class PadTypes {
 public:
  static constexpr std::string_view kCommon = "83b427e4-086f-47f3-bb06-be266abd1ca5";  // a layout that every pad fits

  static std::string_view IdOf(int sdlControllerType);                    // empty for a make without signs of its own
  static int ElementNumber(std::string_view typeId, PadElement element);  // -1: that type has none
};

}  // namespace engine
