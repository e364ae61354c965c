// Copies a tree of scene objects, from a template or in play. Only the scene folder uses this.
#pragma once

#include <utility>
#include <vector>

#include "scene/SceneObject.h"

namespace engine {

class Copier {
 public:
  // The copy stands below no parent yet, and none of its hooks have run.
  static SceneObject& Copy(const SceneObject& source);

 private:
  using Pair = std::pair<const Component*, Component*>;
  static SceneObject& CopyTree(const SceneObject& source, uint32_t copyNumber, std::vector<Pair>& components);
  static void Remember(const Tracked& source, Tracked& twin, uint32_t copyNumber);
};

}  // namespace engine
