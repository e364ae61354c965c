#include "data/JsonResource.h"

#include "base/Log.h"
#include "data/Resources.h"

namespace engine {

const Json& JsonResource(std::string_view path) {
  static std::map<std::string, std::shared_ptr<const Json>, std::less<>> known;
  if (const auto found = known.find(path); found != known.end()) return *found->second;
  const auto text = Resources::Text(path);
  const std::shared_ptr<const Json> file = ReadJson(text ? *text : "");
  if (KindOfJson(*file) == JsonKind::null) Log::Error(fmt::format("{} is missing or no JSON", path));
  return *known.emplace(path, file).first->second;
}

}  // namespace engine
