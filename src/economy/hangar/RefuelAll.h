// Refuels the player's ships at the present station: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class RefuelAll : public StationService {
  BEHAVIOUR(RefuelAll, StationService)

 public:
  static void RefuelAllForFree();  // and says so
  static int GetMissingFuelInAllships();
  static int GetFuelCost(int fuel);

  void RefuelNow() { Offer("tD_RefuelAllQuestion"); }

 private:
  int Cost() const override { return GetFuelCost(GetMissingFuelInAllships()); }
  const char* Serve() override;
};

}  // namespace game
