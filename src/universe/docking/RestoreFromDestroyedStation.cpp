/*
 * When its scene starts, looks up the fleet where the player is docked and loads the mission scene
 * if that fleet is missing or not alive.
 */
#include "universe/docking/RestoreFromDestroyedStation.h"

#include "core/services/SceneName.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(RestoreFromDestroyedStation) {}

void RestoreFromDestroyedStation::OnStart() {
  const FleetPtr station = FleetManager::GetFleetByID(Player::dockFleetID);
  if (!station || !station->IsAlive()) engine::Scenes::Load(SceneName::mission);
}

}  // namespace game
