/*
 * Picks a station and a random ware, and asks the local warehouse to stock that ware once the job
 * is taken. Counting, payment and saving come from the base class, which gets the ships in the
 * current base as carriers.
 */
#include "quests/jobs/kinds/QuestCargo.h"

#include "economy/trade/Credits.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WarehouseWindow.h"
#include "quests/jobs/QuestHelper.h"
#include "state/player/Player.h"

namespace game {

bool QuestCargo::Generate() {
  const FleetPtr destination = QuestHelper::PickDestination(false);
  if (!destination) return false;
  destinationFleetID = destination->id;
  // The upper bound is exclusive, so num itself is not drawn; loading would refuse it.
  cargo = eWare(engine::Random::Int(int(eWare::medicines), int(eWare::num)));
  // This is the pay for one unit: a standing of 50 adds 10 to the price.
  goldReward = Ware::GetPrice(cargo, 5) + Standing() / 5;
  return true;
}

void QuestCargo::Activate() {
  WarehouseWindow::AddWareOnOpen(cargo);
}

// The trade screen has the holds in its hands while it is open.
bool QuestCargo::IsFinished() {
  return !WarehouseWindow::IsVisible() && DeliveryQuest::IsFinished();
}

std::vector<PlayerShipPtr> QuestCargo::Carriers() const {
  return Player::GetShipsInCurrentBase();
}

std::string QuestCargo::Describe(const std::string& key) const {
  return Trl::GetFormat(key, WareName(), NameOf(destinationFleetID), Credits(goldReward));
}

}  // namespace game
