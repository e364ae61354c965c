// What it costs to put a station and a capital ship together, once their models are there.
#include "Comparison.h"
#include "economy/stations/StationBuilder_B.h"
#include "scene/SceneLoop.h"
#include "universe/fleets/Fleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using engine::SceneObject;

// Stops the clock while the object goes, so that the loop measures building alone.
void TakeAway(benchmark::State& state, SceneObject& object) {
  state.PauseTiming();
  SceneObject::DestroyNow(&object);
  engine::SceneLoop::Clean();
  state.ResumeTiming();
}

SceneObject& BuildStation() {
  constexpr int kModules = 20, kKinds = 9;
  for (int i = 0; i < kModules; ++i) {
    // Counts down from the landing hangar through nine neighbouring values of eShip and starts
    // again: modules 0, 9 and 18 are hangars. The nine values must stay next to each other in the
    // enum.
    const auto module = eShip(int(eShip::station_B_landing_hangar) - i % kKinds);
    StationBuilder_B::AddSector(SceneObject::Copy(*ShipsManager::GetPrefab(module, true)));
  }
  StationBuilder_B::instance->Build();
  return StationBuilder_B::instance->Object();
}

SceneObject& BuildCapitalShip() {
  // Each build gets another model number, so successive ships are not asked for with the same one.
  ++Fleet::currentShipModel;
  return SceneObject::Copy(*ShipsManager::GetPrefab(eShip::dreadgnought, true));
}

template <SceneObject& (*Build)()>
void BuildAgainAndAgain(benchmark::State& state) {
  // One build before the timing pays for what is loaded at first use.
  SceneObject::DestroyNow(&Build());
  for (auto _ : state) TakeAway(state, Build());
}

const bench::Comparison buildingAStation("a station of 20 modules is put together, in loops", 4.5,
                                         BuildAgainAndAgain<BuildStation>, bench::VirtualCalls);
const bench::Comparison buildingAShip("a capital ship is put together, in loops", 3,
                                      BuildAgainAndAgain<BuildCapitalShip>, bench::VirtualCalls);

}  // namespace
}  // namespace game
