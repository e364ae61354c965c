// What the hangar does at a tap: it builds the shown ship anew, or the list of all ships.
#include "Comparison.h"
#include "app/App.h"
#include "economy/Docked.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/PlanesListBase.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

// With the frame that follows, in which what is new starts and lists measure their contents.
void InTheHangar(benchmark::State& state, const std::vector<eShip>& ships, void (*tap)()) {
  constexpr double kFrame = 0.02;
  {
    engine::GameDriver game;
    docked::Save(game, ships);
    game.Start("base");
    for (int frame = 0; frame < 30; ++frame) engine::App::Simulate(kFrame);
    for (auto _ : state) {
      tap();
      engine::App::Simulate(kFrame);
    }
  }
  Player::quitting = false;  // the next benchmark finds the game as after a launch
}

const bench::Comparison rebuildingTheShip(
    "the hangar's ship is built anew, in loops", 2.5,
    [](benchmark::State& state) { InTheHangar(state, {eShip::P_gunboat_C}, PlayerShipsInBase::RefreshPlayerPlane); },
    bench::VirtualCalls);

const bench::Comparison openingTheList(
    "a list of 50 ships opens, in loops", 28,
    [](benchmark::State& state) {
      std::vector<ePlayerShip> kinds = engine::ValuesOf<ePlayerShip>();
      std::erase_if(kinds, [](ePlayerShip kind) { return !ShipsManager::IsPlayerShip(eShip(kind)); });
      std::vector<eShip> ships;
      while (ships.size() < 50) ships.push_back(eShip(kinds[ships.size() % kinds.size()]));
      InTheHangar(state, ships, [] { SceneObject::FindFirst<PlanesListBase>()->BuildButtons(); });
    },
    bench::VirtualCalls);

}  // namespace
}  // namespace game
