// What the game does between two scenes.
#include "Comparison.h"
#include "logic/Campaign.h"
#include "logic/LogicManager.h"
#include "scene/SceneObject.h"
#include "state/Player.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"
#include "universe/JumpedWormholes.h"
#include "universe/NationExpanse.h"
#include "universe/SpaceLocation.h"
#include "universe/StarSystem.h"

namespace game {
namespace {

using bench::TimeOne;

constexpr int kFleets = 500;

// Gives each benchmark the same fresh galaxy. The values are reset before the world is built, and
// the current system is set last.
void StartGame() {
  Player::LoadCommon();
  Campaign::SetCurrent("2");
  Player::ResetValues();
  SpaceMap::BuildWorld();
  Player::currentStarSystemID = "S0";
}

// Fleets at all places of the galaxy where one can be.
void AddFleets() {
  int left = kFleets;
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    for (const SpaceLocationPtr& place : ss->loc) {
      // Goes on through the remaining places once `left` is 0, adding nothing. With fewer
      // accessible places than 500 there are fewer fleets.
      if (!place->Accesible() || left == 0) continue;
      // The names count down, from F500 to F1.
      const auto fleet = std::make_shared<Fleet>(fmt::format("F{}", left--), *ss, place->id, eFleetState::known, true);
      fleet->AddShips(eShip::CI_fighter, 5, 0);
      fleet->AddShips(eShip::frigate, 1, 0);
      FleetManager::Add(*ss, fleet);
    }
  }
}

// The nations have the whole galaxy open to them. In the 60 cycles of one jump they first fill it.
void Expand(benchmark::State& state) {
  // Created inactive, so that the module has its nations before it is switched on.
  engine::SceneObject& object = engine::SceneObject::CreateInactive("Nations");
  object.Add<ExpanseModule>()._nations = NationExpanse::ReadAll();
  object.SetActive(true);
  for (auto _ : state) {
    // The growth changes the galaxy, so each pass starts from a new one, outside the timed part.
    StartGame();
    for (const WormholePtr& link : SpaceMap::GetWormholesList()) JumpedWormholes::Add(link);
    ExpanseModule::Enable();
    ExpanseModule::InitWorld();
    TimeOne(state, [] { ExpanseModule::TimePassed(60 * ExpanseModule::updateInterval); });
  }
  engine::SceneObject::DestroyNow(&object);
}
const bench::Budget expanding("60 expansion cycles in one jump", 10, Expand);

void Save(benchmark::State& state) {
  StartGame();
  AddFleets();
  // The galaxy is filled once, and each pass saves the same state.
  for (auto _ : state) TimeOne(state, [] { Player::Save(); });
}
const bench::Budget saving("a save with 500 fleets", 2, Save);

void Load(benchmark::State& state) {
  StartGame();
  AddFleets();
  Player::PassTime(1);
  // Init needs a save to read, so one is written before the loop, after a little time has passed
  // in the game.
  Player::Save();
  for (auto _ : state) TimeOne(state, [] { Player::Init(); });
}
const bench::Budget loading("the state of a game with 500 fleets, at a scene load", 20, Load);

}  // namespace
}  // namespace game
