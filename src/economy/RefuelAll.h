// Refuels the player's ships at the present station.
#pragma once

namespace game {

class RefuelAll {
 public:
  static void RefuelAllForFree();
  static int GetMissingFuelInAllships();
  static int GetFuelCost(int fuel);
};

}  // namespace game
