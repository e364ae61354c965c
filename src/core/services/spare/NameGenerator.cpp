/*
 * Makes a name by drawing a random structure and then one random part from each list that it
 * points to. Lists and structures come from one text, parsed at the first Get unless
 * SetNamesFromText was called before.
 */
#include "core/services/spare/NameGenerator.h"

#include <utility>

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "base/Text.h"
#include "data/Resources.h"

namespace game {
namespace {

template <class T>
const T* Draw(const std::vector<T>& list) {
  return list.empty() ? nullptr : &list[size_t(engine::Random::Int(0, int(list.size())))];
}

}  // namespace

std::string NameGenerator::Get() {
  Init();
  const NameStructure* const structure = Draw(data);
  if (!structure) return "";
  std::vector<std::string> parts;
  for (const int list : *structure) {
    // A number without a list, such as the -1 for an unreadable one, adds no part, and the rest of
    // the name still comes out.
    const bool isThere = list >= 0 && list < int(names.size());
    if (const std::string* const part = isThere ? Draw(names[size_t(list)]) : nullptr) parts.push_back(*part);
  }
  return engine::Join(parts, " ");
}

void NameGenerator::Init() {
  // Set before loading, so a missing file is reported once and not tried again.
  if (std::exchange(initialized, true)) return;
  constexpr const char* kPath = "Localization/ShipNames";
  const auto text = engine::Resources::Text(kPath);
  if (!text) return engine::Log::Error(fmt::format("Error cant load file :{}", kPath));
  SetNamesFromText(*text);
}

void NameGenerator::SetNamesFromText(std::string_view text) {
  constexpr size_t kMostStructures = 512;
  initialized = true;
  const auto sections = engine::Split(text, '@');
  // What stands before the first '@' is no section.
  for (size_t i = 1; i < sections.size(); ++i) {
    const auto lines = engine::Split(sections[i], '\n');
    NamesList& list = names.emplace_back();
    // Split at its breaks, a section ends with the empty line and the rest after it; neither is a
    // name.
    for (size_t line = 1; line + 2 < lines.size(); ++line) list.emplace_back(engine::WithoutTrailing(lines[line]));
    if (i + 1 == sections.size()) break;
    const auto words = engine::Split(engine::WithoutTrailing(lines.front()), ' ');
    // Word 0 is the label. "0+1 1" gives the structures {0, 1} and {1}.
    for (size_t word = 1; word < words.size() && data.size() < kMostStructures; ++word) {
      NameStructure& structure = data.emplace_back();
      for (const std::string_view number : engine::Split(words[word], '+'))
        structure.push_back(engine::IntOr(number, -1));
    }
  }
}

}  // namespace game
