#include "universe/screens/FleetInitializer.h"

#include "flight/pad/ControllerSelectionWindow.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/screens/FleetIcon.h"
#include "universe/screens/FleetWindow.h"
#include "universe/screens/FleetsPaths.h"

namespace game {

BEHAVIOUR_TABLE(FleetInitializer) {
  table.Fields<&FleetInitializer::fleetWindow>();
}

std::vector<FleetPtr> FleetInitializer::GetFleets() {
  return FleetManager::GetAllFleets();
}

void FleetInitializer::OnEnable() {
  FleetsPaths::Prepare();
  if (parent) SceneObject::DestroyNow(parent.Get());
  parent = SceneObject::Create("Fleets", &Object());
  parent->SetLayer(Object().Layer());
  const FleetPtr playerFleet = FleetManager::GetPlayerFleet();
  SceneObject* playersIcon = nullptr;  // where the pad starts; in empty space, any fleet's
  for (const FleetPtr& fleet : GetFleets()) {
    if (fleet->IsHidden()) continue;
    FleetIcon& icon = FleetIcon::Create(*parent, fleetWindow.Get());
    icon.SetFleet(fleet);
    OnBuiltItem(fleet, icon);
    if (fleet == playerFleet || !playersIcon) playersIcon = &icon.Object();
  }
  auto* selection = Object().GetUpwards<ControllerSelectionWindow>();
  if (!selection || !playersIcon) return;
  selection->SetDefaultFirstSelected(playersIcon);
  selection->SelectObject(playersIcon);
}

}  // namespace game
