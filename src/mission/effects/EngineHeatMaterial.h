// The material of the hot air round an engine: one for each material of engines, shared by all that wear it.
#pragma once

#include <map>

#include "graphics/Material.h"

namespace game {

class EngineHeatMaterial {
 public:
  static engine::MaterialPtr Get(const engine::MaterialPtr& material);  // none for none

 private:
  static inline std::map<engine::MaterialPtr, engine::MaterialPtr> engines;
};

}  // namespace game
