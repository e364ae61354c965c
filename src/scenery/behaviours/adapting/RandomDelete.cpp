/*
 * Draws one number on creation to decide whether the object goes.
 */
#include "scenery/behaviours/adapting/RandomDelete.h"

#include "base/Random.h"

namespace game {

using engine::Random;
using engine::SceneObject;

BEHAVIOUR_TABLE(RandomDelete) {
  table.Fields<&RandomDelete::deleteChancePercent>();
}

void RandomDelete::OnCreate() {
  // Draws 0 to 99: a chance of 30 removes it from 70 up.
  if (Random::Int(0, 100) >= 100 - deleteChancePercent) SceneObject::Destroy(&Object());
}

}  // namespace game
