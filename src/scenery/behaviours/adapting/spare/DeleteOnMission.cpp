/*
 * Removes its object at the start unless the player is in the base.
 */
#include "scenery/behaviours/adapting/spare/DeleteOnMission.h"

#include "state/player/Player.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteOnMission) {}

void DeleteOnMission::OnStart() {
  if (!Player::IsInBase()) SceneObject::Destroy(&Object());
}

}  // namespace game
