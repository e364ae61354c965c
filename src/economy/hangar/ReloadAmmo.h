// Rearms the player's ships at the present station: for nothing when a story wants it, else by its button.
#pragma once

#include "economy/hangar/StationService.h"

namespace game {

class ReloadAmmo : public StationService {
  BEHAVIOUR(ReloadAmmo, StationService)

 public:
  static void ReloadAllForFree();
  static int MissingAllAmmoCost();
  static bool NeedRelad() { return MissingAllAmmoCost() > 0; }

  void ReloadAll() { Offer("tD_ReloadAllQuestion"); }

 private:
  int Cost() const override { return MissingAllAmmoCost(); }
  void Serve() override { ReloadAllForFree(); }
};

}  // namespace game
