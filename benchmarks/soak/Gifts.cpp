/*
 * Changes the player's state directly through the game's managers, not through its interface.
 * GiveAny draws one gift by weight and saves the player afterwards, while the two ways of being
 * carried set a fleet as the target and jump to it. Choices come from the shared dice, and what is
 * done goes into the shared logbook. The gifts that serve the story end with a step of its logic,
 * so that it can react to the change at once.
 */
#include "soak/Gifts.h"

#include "economy/trade/GoldManager.h"
#include "economy/trade/Shop.h"
#include "logic/runtime/LogicCondition.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "quests/jobs/Quest.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipsManager.h"
#include "universe/travel/JumpManager.h"

namespace soak {

using namespace game;

namespace {

// What takes planning: enough of something.
bool IsChore(const LogicConditionPtr& condition) {
  using enum LogicCondition::eCondition;
  constexpr std::array kChores = {
      reputation, gold, fleetHasShip, jumpgateProgress, jumpgateCompleted, playerShipCount, jumpgateConstructionParts};
  // A Less comparison is no chore, as gathering does not help it: "gold greater than 100" counts,
  // "gold less than 100" does not.
  return condition->comparer != LogicCondition::Comparer::Less && std::ranges::count(kChores, condition->condition) > 0;
}

// None when no ship that flies along has a hold.
PlayerShipPtr FindTransporter() {
  const auto found = std::ranges::find_if(Player::planes, [](const PlayerShipPtr& ship) {
    // The search may change ships: one that flies but has an empty cargo string gets it fixed
    // first, and is passed over only if the string is still empty.
    if (ship->CanFly() && ship->cargoSaveString.empty()) ship->FixCargoSaveString();
    return ship->CanFly() && !ship->cargoSaveString.empty();
  });
  return found == Player::planes.end() ? nullptr : *found;
}

}  // namespace

void Gifts::GiveAny() {
  constexpr std::array kGifts = {&Gifts::GiveCredits, &Gifts::GiveShip,  &Gifts::GiveJob,
                                 &Gifts::GiveStation, &Gifts::GiveWares, &Gifts::DoChoreOfStory};
  (this->*kGifts[dice_.ByWeight({2, 1, 2, 0.3, 3, 6})])();
  Player::Save();
}

bool Gifts::CarryToObjective() {
  std::vector<FleetPtr> objectives = FleetManager::GetAllFleets();
  std::erase_if(objectives, [](const FleetPtr& fleet) { return !FleetMapSelection::Exist(fleet->id); });
  if (objectives.empty()) return false;
  const FleetPtr objective = dice_.AnyOf(objectives);
  // An objective within this distance counts as reached, and no other is drawn in its place.
  if (objective->DistanceTo(Player::spacePosition) <= Fleet::mergeFleetDistance) return false;
  logbook_.Did("is carried to the objective " + objective->id);
  JumpManager::SetFleet(objective);
  JumpManager::Jump(1);
  return true;
}

void Gifts::CarryToBattle() {
  const StarSystemPtr star = SpaceMap::GetCurrentStarSystem();
  if (!star) return;
  // The name depends on the star system alone, so a later visit meets the same raiders while they
  // are still registered, and new ones are made only when they are not.
  const std::string id = "Raiders" + star->id;
  FleetPtr raiders = FleetManager::GetFleetByID(id);
  if (!raiders) {
    const SpaceLocationPtr place = dice_.AnyOf(star->loc);
    if (!place->id.ends_with("_o")) return;  // orbits only
    raiders = std::make_shared<Fleet>(id, *star, place->id, eFleetState::known, true);
    raiders->SetNation(eNation::pirates);
    // Draws that do not fit are skipped: ships below lightCarrier, the end marker of the enum, and
    // the player's own kinds. Kinds with UseCount come 1 to 4 at a time, others singly.
    while (raiders->GetSize() < 4) {
      const eShip ship = dice_.AnyOf(engine::ValuesOf<eShip>());
      if (ship < eShip::lightCarrier || ship == eShip::num || ShipsManager::IsPlayerShip(ship)) continue;
      raiders->AddShips(ship, ShipsManager::UseCount(ship) ? 1 + dice_.Below(4) : 1, -1);
    }
    FleetManager::Add(*star, raiders);
  }
  logbook_.Did("is carried to the battle " + raiders->GetSaveString());
  JumpManager::SetFleet(raiders);
  JumpManager::Jump(1);
}

void Gifts::GiveCredits() {
  logbook_.Did("is given credits");
  // From a million on nothing is added, though the deed is still logged.
  if (GoldManager::Get() < 1'000'000) GoldManager::Add(dice_.Below(100'000));
}

void Gifts::GiveShip() {
  const ePlayerShip ship = dice_.AnyOf(engine::ValuesOf<ePlayerShip>());
  // The drawn value may be the enum's end marker, which is no ship; then, as with six ships or
  // more, nothing is given.
  if (ship == ePlayerShip::num || Player::GetPlanesCount() >= 6) return;
  logbook_.Did("is given the ship " + engine::NameOf(ship));
  Player::AddShip(eShip(ship));
}

void Gifts::GiveJob() {
  if (Quest::GetCurrentQuest()) return;
  const auto kind = QuestFactory::QType(dice_.Below(size_t(QuestFactory::QType::num)));
  const IQuestPtr job = QuestFactory::CreateNewQuest(kind);
  if (!job->Generate()) return;
  logbook_.Did("is given the job " + job->GetSaveString());
  job->Activate();
  Quest::Add(job);
}

void Gifts::GiveStation() {
  const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
  // Only a dock that cannot fly changes hands.
  if (!station || station->CanFly()) return;
  logbook_.Did("is given the station " + station->id);
  station->SetNation(eNation::player);
}

// Those that the story waits for. It counts them again later, and takes them away.
void Gifts::GiveWares() {
  for (const LogicNodePtr& node : LogicManager::GetNodes()) {
    for (const LogicConditionPtr& condition : node->conditions) {
      if (!node->isActive || condition->condition != LogicCondition::eCondition::playerCargo) continue;
      if (condition->comparer != LogicCondition::Comparer::Greater || condition->Check()) continue;
      // The new ship is not used directly: the second search finds it and fixes its cargo string
      // if that is empty.
      if (!FindTransporter()) Player::AddShip(eShip::P_trasporter_A);
      const auto [ware, amount] = condition->GetData<eWare, int>();
      logbook_.Did(fmt::format("is given {} {}", amount + 1, engine::NameOf(ware)));
      const PlayerShipPtr ship = FindTransporter();
      Shop hold(ship->cargoSaveString, true);
      // Greater is strict, so a condition for more than 5 gets 6, on top of what the hold already
      // has.
      hold.Add(ware, amount + 1);
      // The hold was built from the saved string, so its new contents must be written back to the
      // ship.
      ship->cargoSaveString = hold.GetSaveString();
    }
  }
  LogicManager::StepLogic();
}

// A step of the story goes on as if its chores were done.
void Gifts::DoChoreOfStory() {
  std::vector<LogicNodePtr> waiting = LogicManager::GetNodes();
  std::erase_if(waiting,
                [](const auto& node) { return !node->isActive || std::ranges::none_of(node->conditions, IsChore); });
  if (waiting.empty()) return;
  const LogicNodePtr node = dice_.AnyOf(waiting);
  logbook_.Did("is spared the chores of node " + node->name);
  // The full list is put back after the step, so the story itself stays unchanged. The logic must
  // run between the two.
  const std::vector<LogicConditionPtr> all = node->conditions;
  // Where any one will do, a chore that is done is enough.
  std::erase_if(node->conditions, [&node](const auto& each) { return !node->allConditionsTrue || IsChore(each); });
  LogicManager::StepLogic();
  node->conditions = all;
}

}  // namespace soak
