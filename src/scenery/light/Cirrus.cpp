/*
 * Gives the object a random yaw and moves it to 0 in x and z, keeping its tilt and height.
 */
#include "scenery/light/Cirrus.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(Cirrus) {}

void Cirrus::OnCreate() {
  const engine::Vec3 angles = Place().Euler();
  Place().SetEuler({angles.x, engine::Random::Float(0, 360), angles.z});
  Place().SetPosition({0, Place().Position().y, 0});
}

}  // namespace game
