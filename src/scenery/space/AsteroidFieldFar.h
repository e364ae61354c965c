// The belt of rocks far round a place. Its mesh is made once, and serves all later belts with as many rocks.
#pragma once

#include "scenery/space/MergedRocks.h"

namespace game {

class AsteroidFieldFar : public MergedRocks {
  BEHAVIOUR(AsteroidFieldFar, MergedRocks)

 public:
  void OnCreate() override;

  int num = 0;
  int radius = 0;  // of the first rock; each further one is 1 farther out
  float aScale = 1;
  std::vector<float> scaleArr;  // more factors, taken in turn

 private:
  void Build();

  static inline std::map<int, engine::MeshPtr> cacheMeshes;
};

}  // namespace game
