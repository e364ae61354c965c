/*
 * Gives the object the opposite of its parent's local pitch, once at the start, and keeps its own
 * yaw and roll.
 */
#include "combat/squadrons/StayVertical.h"

namespace game {

BEHAVIOUR_TABLE(StayVertical) {}

void StayVertical::OnStart() {
  if (!Object().Parent()) return;
  const engine::Vec3 own = Place().LocalEuler();
  Place().SetLocalEuler({-Object().Parent()->Place().LocalEuler().x, own.y, own.z});
}

}  // namespace game
