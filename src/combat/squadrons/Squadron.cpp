#include "combat/squadrons/Squadron.h"

#include <limits>

namespace game {

BEHAVIOUR_TABLE(Squadron) {}

int Squadron::GetFlyingCount() const {
  return int(std::ranges::count_if(planes, [](const auto& ship) { return bool(ship); }));
}

void Squadron::Eliminate() {
  for (const engine::Ref<engine::SceneObject>& ship : planes)
    if (Hull* hull = ship ? ship->Get<Hull>() : nullptr) hull->HitNoArmor(std::numeric_limits<float>::max());
}

}  // namespace game
