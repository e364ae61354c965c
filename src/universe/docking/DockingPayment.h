// What the player's ships cost while they are parked at other nations' stations.
#pragma once

#include "state/player/Handles.h"

namespace game {

class DockingPayment {
 public:
  static int GetPricePer4Hours(const PlayerShip& pp);
  static int GetPrice(int time);
  static void Pay(int time);
};

}  // namespace game
