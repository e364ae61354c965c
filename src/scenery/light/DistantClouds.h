// Up to 16 wide pictures of clouds that stand in a ring along the horizon.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DistantClouds : public engine::Behaviour {
  BEHAVIOUR(DistantClouds, Behaviour)

 public:
  static void Create(int n);  // in the present place, if it has such clouds
  void GenerateMesh(int num);

  void OnCreate() override { instance = this; }

  static inline engine::Ref<DistantClouds> instance;
};

}  // namespace game
