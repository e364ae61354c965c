/*
 * Keeps each parsed resource in a map and finds the place of a value in it for error lines. The
 * search compares addresses, so ReportInResource can name a place only for references into these
 * files, not for copies.
 */
#include "data/JsonResource.h"

#include "base/Log.h"
#include "data/Resources.h"

namespace engine {

namespace {

// Entries are never removed or replaced here, which keeps the references from JsonResource valid.
std::map<std::string, std::shared_ptr<const Json>, std::less<>> files;

// "[3].Hull.expl"; none when the value is not below.
std::optional<std::string> PathTo(const Json& value, const Json& top) {
  if (&value == &top) return "";
  size_t index = 0;
  for (const Json& item : JsonItems(top)) {
    if (const auto path = PathTo(value, item)) return fmt::format("[{}]{}", index, *path);
    ++index;
  }
  if (KindOfJson(top) != JsonKind::object) return std::nullopt;
  for (const auto& [name, member] : JsonMembers(top))
    if (const auto path = PathTo(value, member)) return "." + name + *path;
  return std::nullopt;
}

}  // namespace

const Json& JsonResource(std::string_view path) {
  if (const auto found = files.find(path); found != files.end()) return *found->second;
  const auto text = Resources::Text(path);
  const std::shared_ptr<const Json> file = ReadJson(text ? *text : "");
  if (KindOfJson(*file) == JsonKind::null) Log::Error(fmt::format("{} is missing or no JSON", path));
  // A failed file is kept as a null value too, so its error is logged once and it is not read
  // again.
  return *files.emplace(path, file).first->second;
}

void ReportInResource(const Json& value, std::string_view fault) {
  for (const auto& [name, file] : files)
    if (const auto path = PathTo(value, *file))
      return Log::Error(fmt::format("{}: {}: {}", name, path->starts_with('.') ? path->substr(1) : *path, fault));
  Log::Error(std::string(fault));
}

}  // namespace engine
