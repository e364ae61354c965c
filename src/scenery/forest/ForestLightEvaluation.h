// Tells the trees' shader where the camera looks, and how the sun lights the left and the right half of a tree from
// there. Each curve takes the cosine between the sunlight and an axis of the camera.
#pragma once

#include "base/Curve.h"
#include "scene/Behaviour.h"

namespace game {

class ForestLightEvaluation : public engine::Behaviour {
  BEHAVIOUR(ForestLightEvaluation, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  engine::Curve direct, ambient;  // sunlight and light from all around, by the forward axis
  engine::Curve directS;          // more sunlight on one half, by the axis that leads away from that half

 private:
  engine::Routine FindSun();

  engine::Vec3 sunDir{0};  // level
};

}  // namespace game
