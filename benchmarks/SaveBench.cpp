// What a change of scenes costs a game in which the nations have spread: its story, its galaxy and its fleets are built
// anew from the save each time.
#include "Comparison.h"
#include "economy/trade/GoldManager.h"
#include "logic/runtime/LogicManager.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

constexpr int kFleets = 500;

void StartLongGame() {
  Player::Init();
  Player::DeleteSave();  // of an earlier run
  SpaceMap::BuildWorld();
  LogicManager::StepLogic();
  const std::vector<StarSystemPtr>& stars = SpaceMap::GetStarSystemsList();
  for (int i = 0; i < kFleets; ++i) {
    StarSystem& star = *stars[size_t(i) % stars.size()];
    const std::string place = fmt::format("P{}_o", 1 + i % 4);
    const auto fleet = std::make_shared<Fleet>(fmt::format("EF{}", i), star, place, eFleetState::known, true);
    for (const eShip module : {eShip::station_A_farm, eShip::station_A_lab, eShip::station_A_landing_hangar})
      fleet->AddShips(module, 1, 0);
    FleetManager::Add(star, fleet);
  }
  Player::Save();
}

void LoadScene(benchmark::State& state) {
  StartLongGame();
  for (auto _ : state) {
    Player::Init();
    SpaceMap::BuildWorld();
  }
  ptrdiff_t loaded = 0;
  for (const StarSystemPtr& star : SpaceMap::GetStarSystemsList()) loaded += std::ssize(star->fleets);
  if (loaded < kFleets) state.SkipWithError("the fleets were not loaded");
}
const bench::Comparison loading("a game with 500 fleets, built from its save", 10, LoadScene, bench::VirtualCalls);

void SaveGame(benchmark::State& state) {
  StartLongGame();
  for (auto _ : state) {
    GoldManager::Add(1);
    Player::Save();
  }
}
const bench::Comparison saving("a save of 500 fleets", 10, SaveGame, bench::VirtualCalls);

}  // namespace
}  // namespace game
