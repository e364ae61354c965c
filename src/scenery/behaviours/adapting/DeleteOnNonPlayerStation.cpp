/*
 * Checks once, at the start, whose fleet the player is docked at, and removes the object if it
 * doesn't fit.
 */
#include "scenery/behaviours/adapting/DeleteOnNonPlayerStation.h"

#include "scenery/behaviours/adapting/DockFleet.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteOnNonPlayerStation) {
  table.Fields<&DeleteOnNonPlayerStation::deleteOnNoBuildableStation>();
}

bool DeleteOnNonPlayerStation::IsCurrentPlayerStationWithBuildableModules() {
  return DockFleet::IsPlayers() && DockFleet::IsStation();
}

void DeleteOnNonPlayerStation::OnStart() {
  // Not docked: the object stays.
  if (Player::GetDockFleetID().empty()) return;
  // An ID whose fleet is gone counts as not the player's.
  if (!DockFleet::IsPlayers() || (deleteOnNoBuildableStation && !DockFleet::IsStation()))
    SceneObject::Destroy(&Object());
}

}  // namespace game
