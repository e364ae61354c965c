/*
 * Counts a ware over the holds of the ships which the derived job names, and pays for the units at
 * a hangar. A hold exists as a save string, so it is unpacked into a shop to be read and is packed
 * again after a change. The job is ready with the first unit on board, and closing it takes the
 * whole stock at once.
 */
#include "quests/jobs/kinds/DeliveryQuest.h"

#include "combat/hulls/CargoHold.h"
#include "economy/trade/Shop.h"
#include "economy/trade/Ware.h"
#include "quests/jobs/QuestHelper.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

// Caps instead of overflowing: 50,000 units at 50,000 credits make 2.5 billion, which becomes
// 2,147,483,647.
int FittingInt(int64_t number) {
  return int(std::min<int64_t>(number, INT32_MAX));
}

}  // namespace

int DeliveryQuest::GetCargoCount() const {
  int64_t count = 0;
  for (const PlayerShipPtr& ship : Carriers())
    if (!ship->cargoSaveString.empty()) count += Shop(ship->cargoSaveString, true).GetNum(cargo);
  return FittingInt(count);
}

void DeliveryQuest::ClearCargo() const {
  for (const PlayerShipPtr& ship : Carriers()) {
    if (ship->cargoSaveString.empty()) continue;
    Shop hold(ship->cargoSaveString, true);
    // Holds without the ware keep their string untouched.
    if (hold.GetNum(cargo) == 0) continue;
    hold.Set(cargo, 0);
    ship->cargoSaveString = hold.GetSaveString();
  }
}

bool DeliveryQuest::IsFinished() {
  return QuestHelper::IsDockedAt(destinationFleetID) && GetCargoCount() >= 1;
}

void DeliveryQuest::Deliver(const std::string& endKey) const {
  // The units must be counted before the holds are cleared, or the pay would be 0. The product is
  // formed in 64 bits so that the cap sees its true value.
  const int credits = FittingInt(int64_t(GetCargoCount()) * GetReward());
  ClearCargo();
  Succeed(endKey, credits, GetReputation());
}

bool DeliveryQuest::IsFleetObjective(const Fleet& f) const {
  return f.id == destinationFleetID;
}

std::string DeliveryQuest::WareName() const {
  return Ware::GetWareName(cargo);
}

// A parked ship can be taken along.
std::string DeliveryQuest::GetObstacle() const {
  const bool hasHold = std::ranges::any_of(Player::GetShipsInCurrentBase(), [](const PlayerShipPtr& ship) {
    const engine::SceneObject* const model = ship->GetPrefab();
    return model && model->Get<CargoHold>();
  });
  return hasHold ? "" : "tQNoRoomForCargo";
}

std::string DeliveryQuest::GetSaveString() const {
  return fmt::format("{}|{}|{}|{}|{}", int(qType), goldReward, destinationFleetID, int(cargo), int(nation));
}

// Field 0 is the job type, which is not read here. The other numbers must match the order in
// GetSaveString.
void DeliveryQuest::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  destinationFleetID = fields.Text(2);
  cargo = fields.Enum<eWare>(3);
  if (cargo == eWare::num) throw DamagedSave("a job has no ware");
  nation = ReadNation(fields, 4);
}

}  // namespace game
