// Marks an object whose children span the rectangles of decals: each from its own place to that of its first child.
// The game's ships need none, as their recipes say where decals lie.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DecalMeshGenerator : public engine::Behaviour {
  BEHAVIOUR(DecalMeshGenerator, Behaviour)

 public:
  void Generate() {}

  void OnFrame() override { generateNow = false; }

  bool generateNow = false;
};

}  // namespace game
