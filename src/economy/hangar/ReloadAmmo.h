// Rearms the ships that are with the player: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class ReloadAmmo : public StationService {
  BEHAVIOUR(ReloadAmmo, StationService)

 public:
  static constexpr const char* kRearmed = "tD_G_Ship_Reloaded";

  static bool Reload();            // without a word; false: it was not needed
  static void ReloadAllForFree();  // and says so
  static int MissingAllAmmoCost();
  static bool NeedRelad() { return MissingAllAmmoCost() > 0; }

  void ReloadAll() { Offer("tD_ReloadAllQuestion"); }

 private:
  int Cost() const override { return MissingAllAmmoCost(); }
  const char* Serve() override;
};

}  // namespace game
