// What the growth of the nations costs when a long game jumps.
#include "Comparison.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// At game hour 10,000 a jump runs 60 cycles. All ways are open, and nobody has built anything yet: the worst case.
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
    state.ResumeTiming();
    ExpanseModule::TimePassed(60 * ExpanseModule::updateInterval);
  }
  engine::SceneObject::DestroyNow(&object);
}

const bench::Budget expanding("60 cycles in which the nations spread", 10, Expand);

}  // namespace
}  // namespace game
