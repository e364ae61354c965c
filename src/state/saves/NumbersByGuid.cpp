/*
 * Searches the entries one by one; Set overwrites a known guid's number in place, so it keeps its
 * position and is not listed twice.
 */
#include "state/saves/NumbersByGuid.h"

namespace game {

std::optional<int> NumbersByGuid::Get(int64_t guid) const {
  const auto found = std::ranges::find(entries_, guid, &Entry::first);
  return found == entries_.end() ? std::nullopt : std::optional(found->second);
}

void NumbersByGuid::Set(int64_t guid, int number) {
  const auto found = std::ranges::find(entries_, guid, &Entry::first);
  if (found == entries_.end()) {
    entries_.emplace_back(guid, number);
  } else {
    found->second = number;
  }
}

}  // namespace game
