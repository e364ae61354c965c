// What the growth of the nations costs when a long game jumps.
#include "Comparison.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// A long jump is worth 60 cycles, with all ways open. From an empty galaxy the nations grow for some twenty of them and
// then stop, so the last cycles, among the most fleets, are also measured by themselves.
template <int CyclesBefore>
void Expand(benchmark::State& state) {
  engine::SceneObject& object = engine::SceneObject::CreateInactive("Nations");
  object.Add<ExpanseModule>();
  object.SetActive(true);
  for (auto _ : state) {
    state.PauseTiming();
    Player::ResetValues();
    SpaceMap::BuildWorld();
    Player::currentStarSystemID = "S0";
    for (const WormholePtr& link : SpaceMap::GetWormholesList()) JumpedWormholes::Add(link);
    ExpanseModule::Enable();
    ExpanseModule::InitWorld();
    ExpanseModule::TimePassed(CyclesBefore * ExpanseModule::updateInterval);
    state.ResumeTiming();
    ExpanseModule::TimePassed(60 * ExpanseModule::updateInterval);
  }
  engine::SceneObject::DestroyNow(&object);
}

const bench::Comparison expanding("the nations spread from nothing until they stop", 40, Expand<0>,
                                  bench::VirtualCalls);
const bench::Comparison lateCycles("their last cycles, in a galaxy that is nearly full", 12, Expand<15>,
                                   bench::VirtualCalls);

}  // namespace
}  // namespace game
