// Materials found by path, each made when it is first asked for and shared by all from then on.
#pragma once

#include "graphics/Material.h"

namespace engine {

class Materials {
 public:
  static void Register(std::string_view path, std::function<MaterialPtr()> make);
  // For whole families: asked for each name below the folder that nobody registered; returns none for "no such one".
  static void RegisterFolder(std::string_view folder, std::function<MaterialPtr(std::string_view name)> make);
  // None when there is no such material. Letter case does not count. It bears the last part of the path as its name
  // unless it was given one.
  static MaterialPtr Find(std::string_view path);
};

}  // namespace engine
