/*
 * On start, looks up the fleet the player is docked at and loads the mission scene if it is
 * missing or dead.
 */
#include "universe/RestoreFromDestroyedStation.h"

#include "scene/Scenes.h"
#include "state/Player.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(RestoreFromDestroyedStation) {}

void RestoreFromDestroyedStation::OnStart() {
  const FleetPtr station = FleetManager::GetFleetByID(Player::dockFleetID);
  if (!station || !station->IsAlive()) engine::Scenes::Load("mission");
}

}  // namespace game
