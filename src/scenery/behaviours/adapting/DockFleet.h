// The fleet that the player is docked at, for the behaviours that fit a template to it.
#pragma once

#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

struct DockFleet {
  static FleetPtr Get() { return FleetManager::GetFleetByID(Player::GetDockFleetID()); }  // none while not docked
  static eFleetType Type() {
    const FleetPtr fleet = Get();
    return fleet ? fleet->GetFleetType() : eFleetType::uninspected;
  }
  static bool IsStation() {
    const eFleetType type = Type();
    return type == eFleetType::station_A || type == eFleetType::station_B || type == eFleetType::station_G;
  }
  static bool IsPlayers() {
    const FleetPtr fleet = Get();
    return fleet && fleet->IsPlayerFleet();
  }
};

}  // namespace game
