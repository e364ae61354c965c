/*
 * Keeps the ids of marked fleets in a plain list, where an id may stand more than once; Remove
 * drops all its copies.
 */
#include "universe/fleets/FleetMapSelection.h"

#include "base/Text.h"
#include "state/saves/SaveFields.h"

namespace game {

void FleetMapSelection::Remove(const std::string& fleetID) {
  std::erase(list, fleetID);
}
bool FleetMapSelection::Exist(const std::string& fleetID) {
  return std::ranges::find(list, fleetID) != list.end();
}

std::string FleetMapSelection::GetSaveString() {
  std::string text;
  for (const std::string& id : list) text += WithoutSeparators(id) + "|";
  return text;
}

void FleetMapSelection::LoadFromString(std::string_view s) {
  const std::vector<std::string_view> ids = engine::Split(s, '|');
  // Each saved id ends with '|', so the last piece is no id.
  list.assign(ids.begin(), std::prev(ids.end()));
}

}  // namespace game
