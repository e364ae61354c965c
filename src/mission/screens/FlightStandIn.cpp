/*
 * Takes the place of a flight by changing the world directly: fleets are deleted, the player is
 * docked or sent through the gate, without any flying. OnStart sets up the world and the view, and
 * Refresh then writes the texts and decides which buttons are shown. It runs again after a fight
 * and every 0.3 seconds in KeepFresh. Refresh and Fight both ask EnemiesHere, so the button and
 * its action follow the same rule.
 */
#include "mission/screens/FlightStandIn.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/GameSummary.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/runtime/LogicManager.h"
#include "quests/story/QuestLog.h"
#include "scenery/space/PlanetPictures.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipsManager.h"
#include "universe/travel/JumpGateTrigger.h"

namespace game {

BEHAVIOUR_TABLE(FlightStandIn) {
  table.Operation<&FlightStandIn::Fight>("Fight");
  table.Operation<&FlightStandIn::Dock>("Dock");
  table.Operation<&FlightStandIn::Cross>("Cross");
}

void FlightStandIn::OnStart() {
  SpaceMap::BuildWorld();
  SpaceMap::OrbitPlanets();
  LogicManager::StepLogic();  // a new game gets its place in there
  ShowPlanet();
  // The fleet is asked for only after the logic has stepped, since a new game has no place before
  // that. The gate is copied ahead of Refresh, which looks for its trigger.
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  if (fleet && fleet->HasShip(eShip::jumpGate))
    SceneObject::CopyAt(*ShipsManager::GetPrefab(eShip::jumpGate, true), {0, 0, 500}, engine::kNoTurn);
  Refresh();
}

Routine FlightStandIn::KeepFresh() {
  while (true) {
    // The wait comes first because OnStart has refreshed already.
    co_await engine::Seconds(0.3);
    Refresh();
  }
}

void FlightStandIn::ShowPlanet() {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  const SpaceLocationPtr place = system && fleet ? system->GetLocation(fleet->GetSpaceLocationID(true)) : nullptr;
  const SpaceLocationPtr body = place ? SpaceLocationUtility::GetPlanetOf(*system, *place) : nullptr;
  const MaterialPtr look =
      body ? PlanetPictures::InSpace("Planets/planet_space_" + engine::NameOf(body->icon)) : nullptr;
  // Each missing link above, from the system to the body, leaves look null, and the planet is then
  // hidden instead of keeping an old picture.
  if (planet) planet->Object().SetActive(look != nullptr);
  if (planet && look) planet->SetMaterial(look);
}

std::vector<FleetPtr> FlightStandIn::EnemiesHere() {
  std::vector<FleetPtr> fleets = FleetManager::GetAllFleetsAtPosition(Player::spacePosition);
  // What stays is alive and hostile; an empty list is a normal result and opens the way to
  // docking.
  std::erase_if(fleets, [](const FleetPtr& fleet) { return !fleet->IsAlive() || !fleet->IsEnemy(); });
  return fleets;
}

void FlightStandIn::Refresh() {
  const std::vector<FleetPtr> enemies = EnemiesHere();
  Write(place, GameSummary::Place());
  Write(day, GameSummary::Day());
  std::string tasks = QuestLog::GetText(false);
  for (const FleetPtr& enemy : enemies)
    tasks +=
        fmt::format("<color=#FF5A4F>{} {} ({})</color>\n", Trl::Get("tDestroy"), enemy->GetMyName(), enemy->GetSize());
  Write(questLog, std::move(tasks));

  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  fightButton->SetActive(!enemies.empty());
  // The caption names the first enemy only, though Fight removes all of them.
  if (!enemies.empty())
    Write(fightButton->GetBelow<Text3D>(), Trl::Get("tDestroy") + " " + enemies.front()->GetMyName());
  wormholeButton->SetActive(JumpGateTrigger::instance && JumpGateTrigger::instance->IsOpen());
  // The fleet is tested for null before it is asked about its hangar.
  dockButton->SetActive(enemies.empty() && fleet && fleet->HasHangar() && DockingPermission::CanDockAtFleet(fleet));
}

void FlightStandIn::Fight() {
  // The list is a copy, so deleting fleets does not disturb the loop.
  for (const FleetPtr& enemy : EnemiesHere()) enemy->Delete();
  FleetManager::Check();
  LogicManager::StepLogic();
  // Saving comes after the check and the logic step, so the save holds their results too.
  Player::Save();
  Refresh();
}

void FlightStandIn::Cross() {
  const Ref<JumpGateTrigger> passage = JumpGateTrigger::instance;
  // The gate is tested again, as the button may be up to 0.3 seconds behind it.
  if (passage && passage->IsOpen()) passage->Pass();
}

void FlightStandIn::Dock() {
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  // A second press during the fade would otherwise dock and save again.
  if (!fleet || MUI_click_LoadScene_Fade::IsLoading()) return;
  Player::DockToFleetID(fleet->GetID());
  // The next scene begins from the last save, so the docking has to be saved before the load.
  Player::Save();
  MUI_click_LoadScene_Fade::LoadScane(SceneName::base, 1, true);
}

}  // namespace game
