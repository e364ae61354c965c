/*
 * Builds one icon for each fleet that is not hidden, anew whenever the map is enabled, and hands
 * the selection to the player's icon if there is one.
 */
#include "universe/map/FleetInitializer.h"

#include "flight/ControllerSelectionWindow.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"
#include "universe/map/FleetIcon.h"
#include "universe/map/FleetWindow.h"
#include "universe/map/FleetsPaths.h"

namespace game {

BEHAVIOUR_TABLE(FleetInitializer) {
  table.Fields<&FleetInitializer::fleetWindow>();
}

std::vector<FleetPtr> FleetInitializer::GetFleets() {
  return FleetManager::GetAllFleets();
}

void FleetInitializer::OnEnable() {
  FleetsPaths::Prepare();
  // The icons of the last showing go at once, or they would stand beside the new ones.
  if (parent) SceneObject::DestroyNow(parent.Get());
  parent = SceneObject::Create("Fleets", &Object());
  parent->SetLayer(Object().Layer());
  const FleetPtr playerFleet = FleetManager::GetPlayerFleet();
  SceneObject* playersIcon = nullptr;
  for (const FleetPtr& fleet : GetFleets()) {
    if (fleet->IsHidden()) continue;
    FleetIcon& icon = FleetIcon::Create(*parent, fleetWindow.Get());
    icon.SetFleet(fleet);
    // The hook runs after SetFleet, so an override gets an icon that already has its fleet.
    OnBuiltItem(fleet, icon);
    if (fleet == playerFleet) playersIcon = &icon.Object();
  }
  auto* selection = Object().GetUpwards<ControllerSelectionWindow>();
  if (selection && playersIcon) selection->SelectObject(playersIcon);
}

}  // namespace game
