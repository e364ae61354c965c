// The blot of shadow that the player's ship casts when it is near the ground.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlaneShadow : public Behaviour {
  BEHAVIOUR(PlaneShadow, Behaviour)

 public:
  void OnStart() override;
  void OnLateFrame() override;

 private:
  float scaleX = 1;
  Ref<Renderer> r;
};

}  // namespace game
