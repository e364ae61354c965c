/*
 * Overrides the nation a fleet is shown in. A static list pairs fleet ids with nations, and
 * GetNation falls back to the nation its caller passes when the id has no entry. Add changes a
 * known entry instead of adding a second one, because the lookup stops at the first match.
 */
#include "universe/fleets/FleetColor.h"

#include "state/saves/SaveFields.h"

namespace game {

void FleetColor::Add(const std::string& fleetID, eNation nation) {
  const auto known = std::ranges::find(list, fleetID, &FleetColorPair::fleetID);
  if (known == list.end()) {
    list.push_back({fleetID, nation});
  } else {
    known->nation = nation;
  }
}

void FleetColor::Remove(const std::string& fleetID) {
  std::erase_if(list, [&fleetID](const FleetColorPair& pair) { return pair.fleetID == fleetID; });
}

eNation FleetColor::GetNation(const std::string& fleetID, eNation fleetNation) {
  const auto known = std::ranges::find(list, fleetID, &FleetColorPair::fleetID);
  return known == list.end() ? fleetNation : known->nation;
}

std::string FleetColor::GetSaveString() {
  std::string text;
  for (const FleetColorPair& pair : list)
    text += fmt::format("{}@{}|", WithoutSeparators(pair.fleetID), int(pair.nation));
  return text;
}

void FleetColor::LoadFromString(std::string_view s) {
  Init();
  const SaveFields pairs(s, '|');
  // GetSaveString ends each pair with '|', so the field behind the last separator is no pair and
  // is left out.
  for (int i = 0; i < pairs.Count() - 1; ++i) {
    const SaveFields pair(pairs.View(i), '@');
    list.push_back({pair.Text(0), pair.Enum<eNation>(1)});
  }
}

}  // namespace game
