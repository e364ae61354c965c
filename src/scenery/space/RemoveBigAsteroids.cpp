/*
 * Calls AsteroidField::RemoveBigAstroids as soon as the behaviour is created, and keeps no state.
 */
#include "scenery/space/RemoveBigAsteroids.h"

#include "scenery/space/AsteroidField.h"

namespace game {

BEHAVIOUR_TABLE(RemoveBigAsteroids) {}

void RemoveBigAsteroids::OnCreate() {
  AsteroidField::RemoveBigAstroids();
}

}  // namespace game
