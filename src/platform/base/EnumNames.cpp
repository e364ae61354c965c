/*
 * Reads an enum's declaration text into tables from number to name and back, and registers each
 * table under its type name. The registry keeps a bare pointer, so a table must live as long as it
 * can be looked up.
 */
#include "base/EnumNames.h"

#include "base/Numbers.h"
#include "base/Text.h"

namespace engine {
namespace {

// A static inside a function, so it exists even when tables of other files register during
// start-up.
std::map<std::string, const EnumNames*, std::less<>>& AllTypes() {
  static std::map<std::string, const EnumNames*, std::less<>> types;
  return types;
}

}  // namespace

EnumNames::EnumNames(std::string_view typeName, std::string_view declaration) : typeName_(typeName) {
  int value = 0;
  for (const std::string_view entry : Split(declaration, ',')) {
    const size_t equals = entry.find('=');
    std::string_view name = Trim(entry.substr(0, equals));
    if (name.empty()) continue;  // behind a last comma
    if (name.ends_with('_')) name.remove_suffix(1);
    // Counts on as C++ does: "none, food, crystals = 20, ore" gives 0, 1, 20, 21.
    if (equals != std::string_view::npos) value = IntOr(entry.substr(equals + 1), value);
    values_.push_back(value);
    names_.emplace(value, name);
    numbers_.emplace(name, value);
    ++value;
  }
  AllTypes().emplace(typeName_, this);
}

const std::string& EnumNames::Name(int value) const {
  static const std::string none;
  const auto found = names_.find(value);
  return found == names_.end() ? none : found->second;
}

std::optional<int> EnumNames::Find(std::string_view name) const {
  const auto found = numbers_.find(name);
  return found == numbers_.end() ? std::nullopt : std::optional(found->second);
}

const EnumNames* EnumNames::OfType(std::string_view typeName) {
  const auto found = AllTypes().find(typeName);
  return found == AllTypes().end() ? nullptr : found->second;
}

}  // namespace engine
