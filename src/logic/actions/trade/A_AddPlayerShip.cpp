/*
 * Execution chooses between parking the new ship at the fleet named by toFleet and letting it join
 * the player. Save and Load carry the ship and that fleet ID, and the two further kinds share all
 * of this.
 */
#include "logic/actions/trade/A_AddPlayerShip.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

LOGIC_KIND(A_AddPlayerShip)
LOGIC_KIND(LogicActionAddPlayerShipNow)
LOGIC_KIND(LogicActionAddPlayerShipFleet)

void A_AddPlayerShip::LogicAction_Execute() {
  if (Player::GetTime() <= 0) Player::PassTime(1);  // a game with a ship has begun
  const FleetPtr station = toFleet.empty() ? nullptr : FleetManager::GetFleetFromAllSystems(toFleet);
  // An empty ID, a fleet that is not found, one without a hangar and an enemy's all end in the
  // other branch, where the ship joins the player.
  if (station && station->HasHangar() && !Nations::AreEnemy(station->GetNation(), eNation::player)) {
    Player::AddShipToStation(eShip(int(ship)), toFleet);
  } else {
    Player::AddShip(eShip(int(ship)));
  }
}

void A_AddPlayerShip::LogicAction_CheckData() const {
  // This only writes to the log; execution does not ask for the result.
  if (int(ship) <= 39) engine::Log::Error(fmt::format("wrong player ship: {}", int(ship)));
}

std::string A_AddPlayerShip::Save() const {
  return JoinFields(';', ship, toFleet);
}
void A_AddPlayerShip::Load(std::string_view save) {
  ReadFields(save, ';', ship, toFleet);
  if (ship == ePlayerShip::num) ship = ePlayerShip::P_interceptor_A;  // that is no ship
}

}  // namespace game
