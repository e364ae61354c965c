/*
 * Gives each distinct text one number, its position in a process-wide table that only grows, so
 * Text() is a plain lookup.
 */
#include "base/Name.h"

#include <deque>
#include <unordered_map>

namespace engine {
namespace {

struct Table {
  std::deque<std::string> texts{""};
  std::unordered_map<std::string_view, uint32_t> ids{{"", 0}};
};

Table& Names() {
  static Table table;
  return table;
}

}  // namespace

Name::Name(std::string_view text) {
  Table& table = Names();
  if (const auto found = table.ids.find(text); found != table.ids.end()) {
    id_ = found->second;
    return;
  }
  id_ = uint32_t(table.texts.size());
  // The key views the stored string, not the argument; a deque leaves its elements in place as it
  // grows.
  table.ids.emplace(table.texts.emplace_back(text), id_);
}

const std::string& Name::Text() const {
  return Names().texts[id_];
}

}  // namespace engine
