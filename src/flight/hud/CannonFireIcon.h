// Shows on a fire button which weapon it fires on the ship that is flown.
#pragma once

#include "flight/hud/FlownShipWatcher.h"

namespace game {

enum class eFireButtonType { plasma, kinetic, rocket };

class CannonFireIcon : public FlownShipWatcher {
  BEHAVIOUR(CannonFireIcon, FlownShipWatcher)

 public:
  eFireButtonType type = eFireButtonType::plasma;
  // Plasma gun, other; machine gun, gun, other; small rocket, medium one, other.
  std::vector<MaterialPtr> icon;

 private:
  void OnNewShip(const Weapons& weapons) override;
  size_t Choose(const Weapons& weapons) const;
};

}  // namespace game
