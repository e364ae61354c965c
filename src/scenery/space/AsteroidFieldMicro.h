// Debris that streams past the ship: a few chunks of small rocks, of which one after the other is put ahead of it.
#pragma once

#include "scenery/space/MergedRocks.h"

namespace game {

class AsteroidFieldMicro : public MergedRocks {
  BEHAVIOUR(AsteroidFieldMicro, MergedRocks)

 public:
  void OnCreate() override;
  void OnLateFrame() override;

  int radius = 2000;  // a chunk is three times as wide, as high, and half as deep
  float aScale = 150;
  float respTime = 1;    // seconds between two moves
  float respDist = 450;  // ahead of the ship
  int chunksNum = 4;

  std::vector<engine::Ref<engine::SceneObject>> chunk;

 private:
  engine::MeshPtr Build(engine::SceneObject& into);

  double time = 0;  // of the next move
  size_t chunkI = 0;

  static inline engine::MeshPtr cacheMesh;
};

}  // namespace game
