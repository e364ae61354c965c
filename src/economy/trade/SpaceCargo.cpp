/*
 * Collects dropped wares on a scene object that the first drop creates, and gives them out at
 * random, removing what it gives.
 */
#include "economy/trade/SpaceCargo.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(SpaceCargo) {}

void SpaceCargo::Init() {
  engine::SceneObject::Create("SpaceCargo").Add<SpaceCargo>();
}

void SpaceCargo::OnCreate() {
  constexpr size_t kDropsOfABattle = 256;
  instance = this;
  // Room set aside ahead, not a limit.
  spaceCargo.reserve(kDropsOfABattle);
}

void SpaceCargo::Drop(eWare ware) {
  if (!instance) Init();
  if (instance) instance->spaceCargo.push_back(ware);
}

eWare SpaceCargo::Get() {
  if (!instance || instance->spaceCargo.empty()) return eWare::num;
  std::vector<eWare>& floating = instance->spaceCargo;
  // The upper end is not drawn, or this could point past the last ware.
  const auto chosen = floating.begin() + engine::Random::Int(0, int(floating.size()));
  const eWare ware = *chosen;
  floating.erase(chosen);
  return ware;
}

}  // namespace game
