/*
 * Reads Mission's flag just once, at its start; a later change removes nothing.
 */
#include "mission/control/spare/ShowInAtmosphereLocation.h"

#include "mission/control/Mission.h"

namespace game {

BEHAVIOUR_TABLE(ShowInAtmosphereLocation) {}

void ShowInAtmosphereLocation::OnStart() {
  if (!Mission::hasAtmosphere) engine::SceneObject::Destroy(&Object());
}

}  // namespace game
