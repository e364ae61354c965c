// What it costs to fill a job board in a star system full of fleets.
#include "Comparison.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/Quests.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

// The whole world is set up once before the timed loop, so the measurement covers the offers and
// not the building of stations and patrols. Player holds static state, so it is reset at both
// ends: nothing comes in from an earlier benchmark or goes on to a later one.
void FillJobBoard(benchmark::State& state) {
  constexpr int kStations = 12, kFleetsOnTheWay = 200;
  Player::ResetValues();
  SpaceMap::BuildWorld();
  Player::currentStarSystemID = "S0";
  Nations::SetEnemy(eNation::player, eNation::pirates);
  for (const std::string& id : QuestHelper::NumberedIds("Station", kStations)) {
    QuestHelper::AddFleet(id, QuestHelper::AnyEmptyLocation(), eFleetState::known, eNation::concordia)
        ->AddShips(eShip::station_A_landing_hangar, 1, 0);
  }
  for (const std::string& id : QuestHelper::NumberedIds("Patrol", kFleetsOnTheWay))
    QuestHelper::FillRandomFighters(*QuestHelper::AddFleet(id, "", eFleetState::known, eNation::concordia));
  Player::DockToFleetID("Station0");
  Quest::trans = Quest::security = Quest::syndicate = true;

  Quests board;
  // One board serves every pass. GetQuantity is asked anew each time, so its cost is inside the
  // timed part too.
  for (auto _ : state) board.Generate_N_Quests(Quest::GetQuantity());
  Player::ResetValues();
}

const bench::Comparison offers("the job board's offers, all tries, among 200 fleets, in loops", 0.8, FillJobBoard,
                               bench::VirtualCalls);

}  // namespace
}  // namespace game
