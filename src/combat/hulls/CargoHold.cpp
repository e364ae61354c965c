/*
 * Keeps the wares in a Shop that is made by the first Add, so every reader must allow for none. At
 * the start of a flight it adds the parts that drop and collect cargo; in a base it adds nothing.
 */
#include "combat/hulls/CargoHold.h"

#include "combat/hulls/CargoDropper.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/Scavenger.h"
#include "economy/trade/Shop.h"
#include "flight/pilot/PlayerSquadron.h"
#include "state/player/Player.h"

namespace game {

BEHAVIOUR_TABLE(CargoHold) {
  table.Fields<&CargoHold::maxCapacity>();
}

void CargoHold::OnStart() {
  if (Player::IsInBase()) return;
  Object().Add<CargoDropper>().SetSize(maxCapacity);
  if (PlayerSquadron::IsPlayer(Hull::Get(&Object()))) Object().Add<Scavenger>();
}

int CargoHold::Get(eWare w) const {
  return shop ? shop->GetNum(w) : 0;
}
int CargoHold::GetFreeSpace() const {
  return maxCapacity - (shop ? shop->GetAllWaresNum() : 0);
}

void CargoHold::Add(eWare w, int amount) {
  if (!shop) shop = std::make_shared<Shop>("", false);
  shop->Add(w, amount);
}

std::string CargoHold::GetSaveString() const {
  if (!shop) return std::to_string(maxCapacity);
  // The shop writes the save text, so the capacity has to be put into it first.
  shop->fleetIDorMaxCapacity = std::to_string(maxCapacity);
  return shop->GetSaveString();
}

void CargoHold::LoadFromString(std::string_view s) {
  // A text of fewer than two characters leaves the hold without a shop; maxCapacity is not touched
  // here.
  shop = s.size() < 2 ? nullptr : std::make_shared<Shop>(std::string(s), true);
}

}  // namespace game
