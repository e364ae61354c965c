/*
 * Turns the length of the booster into the "_Thrust" of the lamps' material.
 */
#include "flight/ship/BoostFlame.h"

#include "graphics/Renderer.h"

namespace game {

BEHAVIOUR_TABLE(BoostFlame) {}

void BoostFlame::FindLamps() {
  const SceneObject* const found = Object().Parent()->FindBelow("Lamps");
  lamps = found ? found->Get<Renderer>() : nullptr;
  SetThrust(1);
}

void BoostFlame::OnLateFrame() {
  constexpr float kLongest = 1.8f;  // at full boost, where its length is 1.1
  // A length of 0.1 gives 1, the value at rest; 0.6 gives 1.4 and 1.1 gives 1.8.
  SetThrust(engine::Lerp(1, kLongest, Place().LocalScale().z - 0.1f));
}

void BoostFlame::SetThrust(float thrust) {
  static const Name kThrust("_Thrust");
  if (lamps) lamps->SetFloat(kThrust, thrust);
}

}  // namespace game
