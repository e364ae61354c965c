/*
 * Writes the docked fleet's name into the text on its own object and the kind of place into a
 * second text. If the fleet is not found, the name comes from GameSummary and the kind stays
 * empty.
 */
#include "economy/screens/station/StationName.h"

#include "core/screens/GameSummary.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

std::string KindOfStation(const Fleet& fleet) {
  switch (fleet.GetFleetType()) {
    case eFleetType::carrier:
      return Trl::Get(fleet.HasFuelShip() ? "tFuelShip" : "tCarrier");
    case eFleetType::jumpGate:
      return Trl::Get("tJumpGate");
    case eFleetType::outpost:
      return Trl::Get("tOutpost");
    case eFleetType::station_A:
    case eFleetType::station_B:
    case eFleetType::station_G:
      return Trl::Get("tStation");
    // These types have no caption and give an empty text. As there is no default, a compiler that
    // checks switches can point out a type added later.
    case eFleetType::uninspected:
    case eFleetType::fighters:
    case eFleetType::mixed:
    case eFleetType::bigships:
    case eFleetType::depot:
    case eFleetType::civilShip:
      break;
  }
  return "";
}

}  // namespace

BEHAVIOUR_TABLE(StationName) {}

void StationName::OnStart() {
  const FleetPtr fleet = FleetManager::GetFleetByID(Player::GetDockFleetID());
  Write(Object().Get<Text3D>(), fleet ? fleet->GetMyName() : GameSummary::Surroundings());
  Write(type, fleet ? KindOfStation(*fleet) : "");
}

}  // namespace game
