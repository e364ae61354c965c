// Takes particles that fly in the world along when their object jumps.
#pragma once

#include <vector>

#include "graphics/ParticleSystem.h"
#include "scene/Behaviour.h"

namespace game {

class ParticleMover : public engine::Behaviour {
  BEHAVIOUR(ParticleMover, Behaviour)

 public:
  void OnCreate() override { lastPos = Place().Position(); }
  void OnLateFrame() override;

  std::vector<engine::Ref<engine::ParticleSystem>> particle;

 private:
  engine::Vec3 lastPos{0};
};

}  // namespace game
