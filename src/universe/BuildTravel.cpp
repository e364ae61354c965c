/*
 * Creates the "Travel" object with a set of components for flight or for a base; ExpanseModule is
 * in both. Each call creates another object.
 */
#include "universe/BuildTravel.h"

#include "scene/SceneObject.h"
#include "universe/ExpanseModule.h"
#include "universe/InterceptorsChecker.h"
#include "universe/JumpGatePartsDialogue.h"
#include "universe/NewSystemDialogue.h"
#include "universe/RadioOnStart.h"
#include "universe/RestoreFromDestroyedStation.h"
#include "universe/WormholeLoader.h"

namespace game {

void BuildTravelInFlight() {
  engine::SceneObject& travel = engine::SceneObject::Create("Travel");
  travel.Add<ExpanseModule>();
  travel.Add<WormholeLoader>();
  travel.Add<RadioOnStart>();
  travel.Add<InterceptorsChecker>();
  travel.Add<NewSystemDialogue>();
}

// RestoreFromDestroyedStation is added only here, as it loads the mission scene when the station
// the player is docked at is gone.
void BuildTravelInBase() {
  engine::SceneObject& travel = engine::SceneObject::Create("Travel");
  travel.Add<ExpanseModule>();
  travel.Add<RestoreFromDestroyedStation>();
  travel.Add<JumpGatePartsDialogue>();
}

}  // namespace game
