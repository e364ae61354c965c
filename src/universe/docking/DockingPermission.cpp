/*
 * Keeps the ids of fleets whose hangars are closed, and lets docking through only at a fleet that
 * is present, not hostile, has a hangar and is not listed. The list is static, so it must be reset
 * or loaded when another game begins.
 */
#include "universe/docking/DockingPermission.h"

#include "base/Text.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

void DockingPermission::Add(const std::string& fleet) {
  if (std::ranges::find(fleetDockingPermissions, fleet) == fleetDockingPermissions.end())
    fleetDockingPermissions.push_back(fleet);
}

void DockingPermission::Remove(const std::string& fleetID) {
  const auto found = std::ranges::find(fleetDockingPermissions, fleetID);
  if (found != fleetDockingPermissions.end()) fleetDockingPermissions.erase(found);
}

bool DockingPermission::IsBlocked(const FleetPtr& fleet) {
  return fleet && std::ranges::find(fleetDockingPermissions, fleet->id) != fleetDockingPermissions.end();
}

bool DockingPermission::CanDockAtFleet(const FleetPtr& fleet) {
  return fleet && !fleet->IsEnemy() && fleet->HasHangar() && !IsBlocked(fleet);
}

bool DockingPermission::CanDock() {
  return std::ranges::any_of(FleetManager::fleetsAround, &CanDockAtFleet);
}

// Each id gets its own "@": ids A1 and B2 give "A1@B2@". LoadFromString skips empty pieces, so the
// closing "@" adds no entry.
std::string DockingPermission::GetSaveString() {
  std::string text;
  for (const std::string& id : fleetDockingPermissions) text += WithoutSeparators(id) + "@";
  return text;
}

// Clears first, so the list is replaced and not merged.
void DockingPermission::LoadFromString(std::string_view s) {
  Reset();
  for (const std::string_view id : engine::Split(s, '@'))
    if (!id.empty()) fleetDockingPermissions.emplace_back(id);
}

}  // namespace game
