// Repairs the ships that are with the player: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class RepairAll : public StationService {
  BEHAVIOUR(RepairAll, StationService)

 public:
  static constexpr const char* kRepaired = "tD_G_Ship_Repaired";

  static bool Repair();            // without a word; false: it was not needed
  static void RepairAllForFree();  // and says so
  static int GetRepairCost();

  void Print() override;
  void RepairNow() { Offer("tD_RepairAllQuestion"); }

 private:
  int Cost() const override { return GetRepairCost(); }
  AskedPrice::Terms Terms() const override { return AskedPrice::kLoan; }
  const char* Serve() override;

  Ref<SceneObject> usualStart;
};

}  // namespace game
