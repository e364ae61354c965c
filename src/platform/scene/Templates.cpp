/*
 * Templates are built on the first Find and kept below a hidden, inactive holder, so later calls
 * return the same object. A path's own entry comes first; without one, the registered folders are
 * asked in turn, and a success is stored as an entry too. Keys are lower case throughout, while
 * names keep the case they were given in.
 */
#include "scene/Templates.h"

#include <algorithm>
#include <map>

#include "base/Log.h"
#include "base/Text.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

struct Entry {
  std::string name;
  std::function<void(SceneObject&)> build;
  SceneObject* built = nullptr;
};
struct Folder {
  std::string path;
  std::function<bool(std::string_view, SceneObject&)> build;
};

std::map<std::string, Entry>& Entries() {
  static auto& entries = *new std::map<std::string, Entry>();
  return entries;
}
std::vector<Folder>& Folders() {
  static std::vector<Folder> folders;
  return folders;
}

std::string LastPart(std::string_view path) {
  // Without a slash rfind returns npos, and adding 1 wraps it to 0, so "Rock" stays whole, while
  // "Props/Rock" gives "Rock".
  return std::string(path.substr(path.rfind('/') + 1));
}

}  // namespace

void Templates::Register(std::string_view path, std::function<void(SceneObject&)> build) {
  // Registering a path again replaces the whole entry, its built pointer included, so the next
  // Find builds anew.
  Entries()[ToLower(path)] = {LastPart(path), std::move(build)};
}

void Templates::RegisterFolder(std::string_view folder, std::function<bool(std::string_view, SceneObject&)> build) {
  Folders().push_back({ToLower(folder) + "/", std::move(build)});
}

SceneObject* Templates::Find(std::string_view path) {
  static SceneObject& holder = [&]() -> SceneObject& {
    SceneObject& object = *new SceneObject("");  // never switched on, so nothing below it comes to life
    object.isHolder_ = true;
    object.active_ = false;
    return object;
  }();
  const std::string key = ToLower(path);
  auto found = Entries().find(key);
  if (found != Entries().end() && found->second.built) return found->second.built;

  const std::string name = found != Entries().end() ? found->second.name : LastPart(path);
  SceneObject& top = SceneObject::Create(name, &holder);
  try {
    if (found != Entries().end()) {
      found->second.build(top);
      return found->second.built = &top;
    }
    for (const Folder& folder : Folders()) {
      // The match uses the lower-case key, but the function gets the rest of the path as the
      // caller wrote it. The same top goes on to the next folder after a false, with whatever was
      // already added to it.
      if (!key.starts_with(folder.path) || !folder.build(path.substr(folder.path.size()), top)) continue;
      Entries()[key] = {name, nullptr, &top};
      return &top;
    }
  } catch (...) {
    LogCaught(fmt::format("template \"{}\"", path));
  }
  // Reached when nobody knew the path or a builder threw. Nothing was stored, so the next Find
  // tries again.
  SceneObject::DestroyNow(&top);
  return nullptr;
}

std::vector<SceneObject*> Templates::All(std::string_view folder) {
  const std::string start = ToLower(folder) + "/";
  // Collected before the first Find, since a builder that looks up other templates can add entries
  // to the map.
  std::vector<std::string> paths;
  for (const auto& [key, entry] : Entries())
    if (key.starts_with(start)) paths.push_back(key);
  std::vector<SceneObject*> all;
  for (const std::string& path : paths)
    if (SceneObject* found = Find(path)) all.push_back(found);
  return all;
}

}  // namespace engine
