/*
 * Holds what fleets and stations share: the check of their place, the way onto the map, the
 * translated name and the checks of their data. HasPlace depends on the default star system, which
 * must be set before a unit is executed. AddToMap then uses the CreateFleet of the derived class.
 * Problems are logged and do not throw here.
 */
#include "logic/actions/fleets/SpaceLogicUnit.h"

#include "base/Log.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicFields.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipsManager.h"

namespace game {

const LogicKind& SpaceLogicUnit::StaticKind() {
  static const LogicKind kind("SpaceLogicUnit", &LogicAction::StaticKind(), nullptr);
  return kind;
}

bool SpaceLogicUnit::HasHangar(const std::vector<eShip>& parts) {
  return std::ranges::any_of(parts, &ShipsManager::HasHangar);
}

// In a built-in campaign the saved name gives way to the translation found by fleetID. Derived
// classes must therefore read their fields first; the text itself is not used here.
void SpaceLogicUnit::Load(std::string_view) {
  if (Campaign::IsCurrentBuiltIn()) fleetName = StandardCampaignLocalization::GetTrl(fleetID);
}

std::string SpaceLogicUnit::GetPID() const {
  return LogicHelper::GetPID(GetKind());
}

bool SpaceLogicUnit::HasPlace(const char* before, const char* behind) const {
  const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
  // No default system at all counts as a missing place too.
  if (system && system->GetLocation(createAtLocation)) return true;
  engine::Log::Error(fmt::format("{}:ss  A_createFleet location not found: {}{}{}", SpaceMap::defaultStarSystemID,
                                 before, createAtLocation, behind));
  return false;
}

void SpaceLogicUnit::AddToMap() const {
  // CreateFleet returns null without a place, and then nothing is added.
  if (const FleetPtr fleet = CreateFleet()) FleetManager::Add(fleet);
}

void SpaceLogicUnit::CheckTexts(const std::string& unit) const {
  // The id is saved as it stands, so a separator in it would shift the fields behind it.
  if (HasSeparator(fleetID)) engine::Log::Error(" Wrong character in fleetID: " + fleetID);
  if (HasSeparator(fleetName)) engine::Log::Error(unit + " Wrong character in fleetName: " + fleetName);
}

// Logs the same line once for each ship without a prefab, so two bad entries give two lines.
void SpaceLogicUnit::CheckShips(const std::vector<eShip>& ships, const std::string& problem) const {
  for (const eShip ship : ships)
    if (!ShipsManager::GetPrefab(ship, true)) engine::Log::Error(problem);
}

}  // namespace game
