// Repairs the player's ships at the present station: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class RepairAll : public StationService {
  BEHAVIOUR(RepairAll, StationService)

 public:
  static void RepairAllForFree();  // and says so
  static int GetRepairCost();

  void RepairNow() { Offer("tD_RepairAllQuestion"); }

 private:
  int Cost() const override { return GetRepairCost(); }
  const char* Serve() override;
};

}  // namespace game
