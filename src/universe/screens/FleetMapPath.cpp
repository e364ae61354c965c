/*
 * Draws a line from the start sign to the chosen fleet when enabled, and draws it again when the
 * map's signs change size.
 */
#include "universe/screens/FleetMapPath.h"

#include "graphics/MeshRenderer.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/PlayerMapPath.h"

namespace game {
namespace {

constexpr float kWidth = 0.08f;

}  // namespace

BEHAVIOUR_TABLE(FleetMapPath) {
  table.Fields<&FleetMapPath::start, &FleetMapPath::destination>();
}

FleetPtr FleetMapPath::FindFleetSelectedLast() {
  const std::vector<std::string>& selected = FleetMapSelection::GetList();
  // Goes from the newest id backwards and passes over those whose fleet no longer exists.
  for (auto id = selected.rbegin(); id != selected.rend(); ++id)
    if (const FleetPtr fleet = FleetManager::GetFleetByID(*id)) return fleet;
  return nullptr;
}

void FleetMapPath::OnEnable() {
  // Switched off first, so that without a target no old line stays, and OnFrame has nothing to
  // redraw.
  Object().Get<MeshRenderer>()->SetEnabled(false);
  const FleetPtr fleet = FindTarget();
  if (!fleet || !start || !destination) return;
  destination->Place().SetLocalPosition(MapLayout::PlaceOf(*fleet));
  Build();
}

void FleetMapPath::OnFrame() {
  if (Object().Get<MeshRenderer>()->IsEnabled() && builtFor != MapLayout::SignScale()) Build();
}

void FleetMapPath::Build() {
  // Remembered at each build, or OnFrame would rebuild in every frame.
  builtFor = MapLayout::SignScale();
  PlayerMapPath::Draw(Object(), start->Place().LocalPosition(), destination->Place().LocalPosition(), kWidth);
}

}  // namespace game
