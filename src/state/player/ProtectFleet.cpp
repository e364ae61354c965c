/*
 * Keeps one shared list of fleet ids, free of duplicates when filled through Add, and saves it
 * with a '|' behind each id.
 */
#include "state/player/ProtectFleet.h"

#include "state/saves/SaveFields.h"

namespace game {

void ProtectFleet::Add(const std::string& fleetID) {
  if (!Contains(fleetID)) list.push_back(fleetID);
}

bool ProtectFleet::Contains(const std::string& fleetID) {
  return std::ranges::find(list, fleetID) != list.end();
}

std::string ProtectFleet::GetSaveString() {
  std::string saved;
  for (const std::string& id : list) saved += id + "|";
  return saved;
}

void ProtectFleet::LoadFromString(std::string_view s) {
  Init();
  const SaveFields ids(s, '|');
  // The text "a|b|" splits into three fields; the last is empty and no id.
  for (int i = 0; i < ids.Count() - 1; ++i) list.push_back(ids.Text(i));
}

}  // namespace game
