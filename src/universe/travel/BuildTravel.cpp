/*
 * Puts the behaviours for travelling on one new object called "Travel", with one set for flight
 * and another for the base. Neither function looks for an existing object, so a second call in a
 * scene would double the behaviours.
 */
#include "universe/travel/BuildTravel.h"

#include "economy/stations/TransportLines.h"
#include "scene/SceneObject.h"
#include "universe/docking/RestoreFromDestroyedStation.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/travel/InterceptorsChecker.h"
#include "universe/travel/JumpGatePartsDialogue.h"
#include "universe/travel/NewGameCheck.h"
#include "universe/travel/NewSystemDialogue.h"
#include "universe/travel/RadioOnStart.h"
#include "universe/travel/WormholeLoader.h"

namespace game {

void BuildTravelInFlight() {
  engine::SceneObject& travel = engine::SceneObject::Create("Travel");
  // The one behaviour that both sets share.
  travel.Add<ExpanseModule>();
  travel.Add<WormholeLoader>();
  travel.Add<RadioOnStart>();
  travel.Add<InterceptorsChecker>();
  travel.Add<NewSystemDialogue>();
  travel.Add<NewGameCheck>();
  travel.Add<TransportLines>();
}

void BuildTravelInBase() {
  engine::SceneObject& travel = engine::SceneObject::Create("Travel");
  travel.Add<ExpanseModule>();
  travel.Add<RestoreFromDestroyedStation>();
  travel.Add<JumpGatePartsDialogue>();
}

}  // namespace game
