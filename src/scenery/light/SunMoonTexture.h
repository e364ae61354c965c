// Shows the moon in the place of the sun at night.
#pragma once

#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class SunMoonTexture : public engine::Behaviour {
  BEHAVIOUR(SunMoonTexture, Behaviour)

 public:
  void OnStart() override;

  engine::MaterialPtr moonMaterial;
};

}  // namespace game
