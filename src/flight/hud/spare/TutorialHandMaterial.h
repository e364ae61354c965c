// Makes an arrow of a pointing hand on macOS, where nobody touches the screen.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TutorialHandMaterial : public engine::Behaviour {
  BEHAVIOUR(TutorialHandMaterial, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
