/*
 * Remembers opened wormholes as pairs of star system ids and saves them as "A$B|" for each. Links
 * are compared by both ids in their stored order, so a pair has to be taken from the wormhole
 * itself, not from the direction of flight.
 */
#include "universe/galaxy/JumpedWormholes.h"

#include "base/Log.h"
#include "base/Text.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

bool JumpedWormholes::Has(const WormholePtr& wo) {
  // This also makes Add return false while the editor is active, so nothing is recorded there.
  if (LogicEditorManager::IsValid()) return true;  // authors see every link
  return wo && std::ranges::any_of(wormholes, [&wo](const WormholeShort& open) {
           return open.system_A_ID == wo->system_A_ID && open.system_B_ID == wo->system_B_ID;
         });
}

bool JumpedWormholes::Add(const WormholePtr& wo) {
  if (!wo || Has(wo)) return false;
  wormholes.push_back({wo->system_A_ID, wo->system_B_ID});
  return true;
}

void JumpedWormholes::Add(const std::string& fleetID) {
  engine::Log::Info("<color=green>New wormhole try activate </color>");
  // The id is looked up in each star system, since the fleet need not be in the player's; each one
  // that has it can open a link.
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    const FleetPtr fleet = FleetManager::GetFleetByID(*ss, fleetID);
    if (fleet && Add(SpaceMap::GetWormhole(ss->id, fleet->GetSpaceLocationID(true))))
      engine::Log::Info("<color=green>New wormhole activated</color>");
  }
}

std::string JumpedWormholes::GetSaveString() {
  std::string text;
  for (const WormholeShort& open : wormholes) text += open.system_A_ID + "$" + open.system_B_ID + "|";
  return text;
}

void JumpedWormholes::LoadFromString(std::string_view str) {
  Reset();
  std::vector<std::string_view> links = engine::Split(str, '|');
  links.pop_back();  // what stands behind the last separator
  for (const std::string_view link : links) {
    const std::vector<std::string_view> ends = engine::Split(link, '$');
    // A piece without '$' names no second system and is skipped.
    if (ends.size() > 1) wormholes.push_back({std::string(ends[0]), std::string(ends[1])});
  }
}

}  // namespace game
