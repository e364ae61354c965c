// In orbit, the planet lights the undersides of ships in its own colour.
#pragma once

#include "universe/galaxy/SpaceLocation.h"

namespace game {

class OverwriteSpaceLight {
 public:
  static void SetIcon(eSpaceLocationIcon icon);  // after the weather has started; grey bodies change nothing
};

}  // namespace game
