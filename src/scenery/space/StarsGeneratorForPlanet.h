// The stars of a planet's night: fewer, without a band, and well above the horizon.
#pragma once

#include "scenery/space/StarsGenerator.h"

namespace game {

class StarsGeneratorForPlanet : public StarsGenerator {
  BEHAVIOUR(StarsGeneratorForPlanet, StarsGenerator)

 public:
  StarsGeneratorForPlanet() { starsNum = 1000; }

  void OnCreate() override { Show(cacheMesh, 0); }

  static inline engine::MeshPtr cacheMesh;

 protected:
  Star MakeStar(int j, engine::Vec3 direction, float chance) const override;
};

}  // namespace game
