// The two panels that give ships to the player: at once, or parked at a station.
#pragma once

#include "editor/inspectors/trade/LE_LI_GroupShip.h"
#include "logic/actions/trade/AddGroupShop.h"

namespace game {

class LE_LI_PlayerShip : public LE_LI_GroupShipOf<PlayerAddGroupShip> {
  BEHAVIOUR(LE_LI_PlayerShip, LE_LI_GroupShip)

 public:
  void Furnish(const Area& room) { FurnishGroup(room, false); }
};

class LE_LI_PlayerShipFleet : public LE_LI_GroupShipOf<PlayerAddGroupShipFleet> {
  BEHAVIOUR(LE_LI_PlayerShipFleet, LE_LI_GroupShip)

 public:
  void Furnish(const Area& room) { FurnishGroup(room, true); }
};

}  // namespace game
