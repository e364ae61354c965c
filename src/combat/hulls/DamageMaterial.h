// Shows the damage of a hull on a material, as "_Damage" from 0 to 1; it looks once a second.
#pragma once

#include "combat/hulls/Hull.h"
#include "graphics/Renderer.h"

namespace game {

class DamageMaterial : public engine::Behaviour {
  BEHAVIOUR(DamageMaterial, Behaviour)

 public:
  void OnStart() override;
  void OnPhysicsStep() override;

  int materialIndex = 0;

 private:
  engine::Ref<Hull> hull;
  float lastDamage = -1;
  engine::Ref<engine::Renderer> r;
  double lastTime = 0;  // of the next look
};

}  // namespace game
