// Ready-made objects found by path, built once when first asked for and copied into scenes. No hook ever runs on a
// template itself.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

class Templates {
 public:
  // The function furnishes the template's top object, which bears the last part of the path as its name.
  static void Register(std::string_view path, std::function<void(SceneObject& top)> build);
  // For whole families: asked for each path below the folder that nobody registered; returns false for "no such one".
  static void RegisterFolder(std::string_view folder,
                             std::function<bool(std::string_view name, SceneObject& top)> build);
  // None when there is no such one. Letter case does not count.
  static SceneObject* Find(std::string_view path);
  // Those registered by a path of their own, in the order of their names.
  static std::vector<SceneObject*> All(std::string_view folder);
};

}  // namespace engine
