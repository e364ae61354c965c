/*
 * Sets up a delivery whose destination is a fleet made for the job instead of an existing station.
 * Generate chooses ware, pay and the fleet's id and name, Activate places the carrier under that
 * id, and Close or Cancel removes it again.
 */
#include "quests/jobs/kinds/QuestSmuggle.h"

#include "economy/trade/Credits.h"
#include "economy/trade/Ware.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestSmuggle::Generate() {
  if (Nations::AreEnemy(eNation::player, nation) || QuestHelper::FindEmptySpaceLocations().size() < 2) return false;
  fleetName = RandomNames::GetShipName(-1);
  destinationFleetID = "QSmugglersShip" + std::to_string(Player::GetTime());
  cargo = eWare(engine::Random::Int(int(eWare::synthetic_fibers), int(eWare::ship_parts)));
  // A ware priced 80 with a standing of 30 pays 80 + 15 = 95.
  goldReward = Ware::GetPrice(cargo, 0) + Standing() / 2;
  return true;
}

void QuestSmuggle::Activate() {
  const FleetPtr ship =
      QuestHelper::AddFleet(destinationFleetID, QuestHelper::AnyEmptyLocation(), eFleetState::known, nation);
  ship->AddShips(ShipsManager::GetCarrierID(), 1, -1);
  ship->SetName(fleetName);
}

void QuestSmuggle::Close() {
  // The delivery comes first, while the fleet that receives it still exists.
  Deliver("tD_QEnd_Smuggle");
  Cancel();
}

void QuestSmuggle::Cancel() {
  QuestHelper::DeleteFleets({destinationFleetID});
}

std::vector<PlayerShipPtr> QuestSmuggle::Carriers() const {
  // The buyer waits out in space, so the ware is looked for in the ships that fly with the player.
  return Player::GetFlyingShips();
}

std::string QuestSmuggle::Describe(const std::string& key) const {
  // Before Activate there is no fleet to ask for its name, so fleetName stands in.
  return Trl::GetFormat(key, WareName(), NameOf(destinationFleetID, fleetName), Credits(GetReward()));
}

}  // namespace game
