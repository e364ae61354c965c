/*
 * Draws a speed between -10 and 10 for each axis once, then turns by speed times frame time.
 */
#include "scenery/space/AsteroidRotator.h"

#include "base/Random.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(AsteroidRotator) {}

void AsteroidRotator::OnCreate() {
  for (int axis = 0; axis < 3; ++axis) rot[axis] = engine::Random::Float(-1, 1) * 10;
}

void AsteroidRotator::OnFrame() {
  Place().RotateLocally(rot * engine::Time::Delta());
}

}  // namespace game
