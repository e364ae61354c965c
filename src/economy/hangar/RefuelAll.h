// Refuels the player's ships at the present station: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class RefuelAll : public StationService {
  BEHAVIOUR(RefuelAll, StationService)

 public:
  static constexpr const char* kRefueled = "tD_G_Ship_Refueled";

  static bool Refuel();            // without a word; false: it was not needed
  static void RefuelAllForFree();  // and says so
  static int GetMissingFuelInAllships();
  static int GetFuelCost(int fuel);

  void RefuelNow() { Offer("tD_RefuelAllQuestion"); }

 private:
  int Cost() const override { return GetFuelCost(GetMissingFuelInAllships()); }
  const char* Serve() override;
};

}  // namespace game
