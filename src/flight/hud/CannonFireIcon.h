// Shows on a fire button which weapon it fires on the ship that is flown.
#pragma once

#include "combat/weapons/CannonKind.h"
#include "flight/hud/FlownShipWatcher.h"

namespace game {

class CannonFireIcon : public FlownShipWatcher {
  BEHAVIOUR(CannonFireIcon, FlownShipWatcher)

 public:
  eFireButtonType type = eFireButtonType::plasma;
  std::vector<MaterialPtr> icon;  // one for each kind of cannon that the button can fire

 private:
  void OnNewShip(const Weapons& weapons) override;
  size_t Choose(const Weapons& weapons) const;
};

}  // namespace game
