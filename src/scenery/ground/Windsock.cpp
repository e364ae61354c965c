/*
 * Sets the local angles of each bone from a sine of the time, shifted by the bone's place in the
 * chain.
 */
#include "scenery/ground/Windsock.h"

#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(Windsock) {
  table.Fields<&Windsock::strength, &Windsock::phase, &Windsock::speed, &Windsock::bones>();
}

void Windsock::OnFrame() {
  for (size_t k = 0; k < bones.size(); ++k) {
    if (!bones[k]) continue;
    // With a strength of 1 the first bone swings by 2 degrees, the second by 3.
    const float swing = strength * float(k + 2) * float(std::sin(engine::Time::Now() * speed + phase * float(k)));
    engine::Transform& bone = bones[k]->Place();
    bone.SetLocalEuler({swing * 0.5f, swing, bone.LocalEuler().z});
  }
}

}  // namespace game
