#include "soak/Gifts.h"

#include "economy/trade/GoldManager.h"
#include "logic/runtime/LogicCondition.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "quests/jobs/Quest.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace soak {

using namespace game;

namespace {

// What takes planning: the right cargo, enough of something.
bool IsChore(const LogicConditionPtr& condition) {
  using enum LogicCondition::eCondition;
  constexpr std::array kChores = {reputation,        gold,        fleetHasShip,    jumpgateProgress,
                                  jumpgateCompleted, playerCargo, playerShipCount, jumpgateConstructionParts};
  return condition->comparer != LogicCondition::Comparer::Less && std::ranges::count(kChores, condition->condition) > 0;
}

}  // namespace

void Gifts::GiveAny() {
  constexpr std::array kGifts = {&Gifts::GiveCredits, &Gifts::GiveShip, &Gifts::GiveJob, &Gifts::GiveStation,
                                 &Gifts::DoChoreOfStory};
  (this->*kGifts[dice_.ByWeight({2, 1, 2, 0.3, 6})])();
  Player::Save();
}

void Gifts::GiveCredits() {
  logbook_.Did("is given credits");
  if (GoldManager::Get() < 1'000'000) GoldManager::Add(dice_.Below(100'000));
}

void Gifts::GiveShip() {
  const ePlayerShip ship = dice_.AnyOf(engine::ValuesOf<ePlayerShip>());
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
  if (!station || station->CanFly()) return;
  logbook_.Did("is given the station " + station->id);
  station->SetNation(eNation::player);
}

// A step of the story goes on as if its chores were done.
void Gifts::DoChoreOfStory() {
  std::vector<LogicNodePtr> waiting = LogicManager::GetNodes();
  std::erase_if(waiting,
                [](const auto& node) { return !node->isActive || std::ranges::none_of(node->conditions, IsChore); });
  if (waiting.empty()) return;
  const LogicNodePtr node = dice_.AnyOf(waiting);
  logbook_.Did("is spared the chores of node " + node->name);
  const std::vector<LogicConditionPtr> all = node->conditions;
  std::erase_if(node->conditions, IsChore);
  LogicManager::StepLogic();
  node->conditions = all;
}

}  // namespace soak
