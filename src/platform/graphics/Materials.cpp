/*
 * Makes materials from registered functions and remembers each result under its path in lower
 * case, misses included. Registering forgets the remembered results that it could change.
 */
#include "graphics/Materials.h"

#include "base/Log.h"
#include "base/Text.h"

namespace engine {
namespace {

struct Registry {
  std::map<std::string, std::function<MaterialPtr()>> single;
  std::vector<std::pair<std::string, std::function<MaterialPtr(std::string_view)>>> folders;
  std::map<std::string, MaterialPtr> made;  // none for what is not there
};

Registry& The() {
  static Registry registry;
  return registry;
}

std::string LastPart(std::string_view path) {
  // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path is the name.
  return std::string(path.substr(path.rfind('/') + 1));
}

MaterialPtr Make(std::string_view path, const std::string& key) {
  try {
    // An exact path goes before the folders, which are asked in the order of their registration
    // until one delivers. An exception is logged and counts as a miss.
    if (const auto found = The().single.find(key); found != The().single.end()) return found->second();
    for (const auto& [folder, make] : The().folders) {
      if (!key.starts_with(folder)) continue;
      // The function gets the name in the caller's letter case: "Units/Elf" below "units/" gives
      // "Elf".
      if (MaterialPtr material = make(path.substr(folder.size()))) return material;
    }
  } catch (...) {
    LogCaught(fmt::format("material \"{}\"", path));
  }
  return nullptr;
}

}  // namespace

void Materials::Register(std::string_view path, std::function<MaterialPtr()> make) {
  The().single[ToLower(path)] = [make = std::move(make), name = LastPart(path)] {
    MaterialPtr material = make();
    if (material && material->name.empty()) material->name = name;
    return material;
  };
  The().made.erase(ToLower(path));
}

void Materials::RegisterFolder(std::string_view folder, std::function<MaterialPtr(std::string_view)> make) {
  The().folders.emplace_back(ToLower(folder) + "/", std::move(make));
  // Only misses are forgotten, since the new folder may have them; materials already made stay
  // shared.
  std::erase_if(The().made, [](const auto& entry) { return !entry.second; });
}

MaterialPtr Materials::Find(std::string_view path) {
  const std::string key = ToLower(path);
  if (const auto found = The().made.find(key); found != The().made.end()) return found->second;
  MaterialPtr material = Make(path, key);
  if (material && material->name.empty()) material->name = LastPart(path);
  return The().made[key] = std::move(material);
}

}  // namespace engine
