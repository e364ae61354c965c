// Refuels the ships that are with the player: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"
#include "state/player/PlayerCargoHelper.h"

namespace game {

class RefuelAll : public StationService {
  BEHAVIOUR(RefuelAll, StationService)

 public:
  static constexpr const char* kRefueled = "tD_G_Ship_Refueled";

  // Without a word; false: it was not needed.
  static bool Refuel() { return Refuel(PlayerCargoHelper::GetActiveShipsList()); }
  static bool Refuel(const std::vector<PlayerShipPtr>& ships);
  static void RefuelAllForFree();  // and says so
  static int GetMissingFuelInAllships() { return GetMissingFuel(PlayerCargoHelper::GetActiveShipsList()); }
  static int GetMissingFuel(const std::vector<PlayerShipPtr>& ships);
  static int GetFuelCost(int fuel);

  void RefuelNow() { Offer("tD_RefuelAllQuestion"); }

 private:
  int Cost() const override { return GetFuelCost(GetMissingFuelInAllships()); }
  AskedPrice::Terms Terms() const override { return AskedPrice::kLoan; }
  const char* Serve() override;
};

}  // namespace game
