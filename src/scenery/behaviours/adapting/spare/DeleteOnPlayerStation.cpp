/*
 * Asks DockFleet once, at the start; while the player isn't docked, the object stays.
 */
#include "scenery/behaviours/adapting/spare/DeleteOnPlayerStation.h"

#include "scenery/behaviours/adapting/DockFleet.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteOnPlayerStation) {}

void DeleteOnPlayerStation::OnStart() {
  if (DockFleet::IsPlayers()) SceneObject::Destroy(&Object());
}

}  // namespace game
