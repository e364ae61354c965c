// The torn end of a wreck: it glows, and cools down to a dull red.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class GlowingWall : public engine::Behaviour {
  BEHAVIOUR(GlowingWall, Behaviour)

 public:
  void OnStart() override { Run(Cool()); }

 private:
  engine::Routine Cool();
};

}  // namespace game
