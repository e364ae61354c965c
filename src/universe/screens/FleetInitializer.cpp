/*
 * Fills the map with an icon for each fleet that is not hidden and chooses where the pad's
 * selection starts. Both happen in one pass over the fleets, and the old icons are destroyed
 * first.
 */
#include "universe/screens/FleetInitializer.h"

#include "flight/pad/ControllerSelectionWindow.h"
#include "quests/screens/QuestMapPath.h"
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
  // The pad starts where the player most likely wants to go: on the first of these that is shown, or on any fleet.
  const std::array wanted{QuestMapPath::FindQuestFleetNearestToPlayer(), FleetMapPath::FindFleetSelectedLast(),
                          FleetManager::GetPlayerFleet()};
  auto mostWanted = wanted.end();
  SceneObject* start = nullptr;
  for (const FleetPtr& fleet : GetFleets()) {
    if (fleet->IsHidden()) continue;
    FleetIcon& icon = FleetIcon::Create(*parent, fleetWindow.Get());
    icon.SetFleet(fleet);
    OnBuiltItem(fleet, icon);
    // The rank is the fleet's position among the wanted ones, or the end for others.
    const auto rank = std::ranges::find(wanted, fleet);
    // The first icon is taken whatever its rank, later ones only with a better rank. The player's
    // fleet, at 2, gives way to the quest's, at 0, but not the other way round.
    if (start && rank >= mostWanted) continue;
    start = &icon.Object();
    mostWanted = rank;
  }
  auto* selection = Object().GetUpwards<ControllerSelectionWindow>();
  if (!selection || !start) return;
  selection->SetDefaultFirstSelected(start);
  selection->SelectObject(start);
}

}  // namespace game
