// Stand-in: repairs the player's ships at the present station.
#pragma once

namespace game {

class RepairAll {
 public:
  static void RepairAllForFree();
  static int GetRepairCost();
};

}  // namespace game
