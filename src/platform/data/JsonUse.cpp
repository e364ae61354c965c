/*
 * Walks a value from the top and collects the members whose addresses were not noted. Watch must
 * have been called before the reads, and `json` must be the very object that was read, not a copy.
 */
#include "data/JsonUse.h"

namespace engine {

std::vector<std::string> JsonUse::UnreadIn(const Json& json) {
  std::vector<std::string> unread;
  const auto look = [&unread](const Json& value, const std::string& path, const auto& self) -> void {
    size_t index = 0;
    // Items are always entered, as only members are noted.
    for (const Json& item : JsonItems(value)) self(item, fmt::format("{}[{}]", path, index++), self);
    if (KindOfJson(value) != JsonKind::object) return;
    for (const auto& [name, member] : JsonMembers(value)) {
      const std::string memberPath = path.empty() ? name : path + "." + name;
      if (asked.contains(&member)) {
        self(member, memberPath, self);
      } else {
        unread.push_back(memberPath);
      }
    }
  };
  look(json, "", look);
  return unread;
}

}  // namespace engine
