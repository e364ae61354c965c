// Sees what lies under each press at the moment in which the game reads it. On a slow phone that is later than the
// touch.
#pragma once

#include "scene/Behaviour.h"

namespace hasty {

class PressWitness : public engine::Behaviour {
  BEHAVIOUR(PressWitness, engine::Behaviour)

 public:
  static std::string PathUnder(engine::Vec2 pixel);  // the names from the top of the scene down; "" for nothing
  static inline std::string last;                    // the path under the last press

  void OnFrame() override;
};

}  // namespace hasty
