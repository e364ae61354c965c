// Gives its object one of several materials.
#pragma once

#include <vector>

#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class ApplyRandomMaterial : public engine::Behaviour {
  BEHAVIOUR(ApplyRandomMaterial, Behaviour)

 public:
  void OnStart() override;

  std::vector<engine::MaterialPtr> materials;
};

}  // namespace game
