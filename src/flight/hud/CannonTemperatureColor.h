// Tints a gauge of heat by the main gun of the ship that is flown.
#pragma once

#include "flight/hud/FlownShipWatcher.h"

namespace game {

class CannonTemperatureColor : public FlownShipWatcher {
  BEHAVIOUR(CannonTemperatureColor, FlownShipWatcher)

 public:
  std::array<Color, 2> color;  // with a plasma gun, without one

 private:
  void OnNewShip(const Weapons& weapons) override;
};

}  // namespace game
