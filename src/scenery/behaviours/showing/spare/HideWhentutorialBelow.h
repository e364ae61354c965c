// Removes what a player must not meet before a step of the tutorial.
#pragma once

#include "flight/hud/Tutorial.h"
#include "scene/Behaviour.h"

namespace game {

class HideWhentutorialBelow : public engine::Behaviour {
  BEHAVIOUR(HideWhentutorialBelow, Behaviour)

 public:
  void OnCreate() override;

  eTutorial step = eTutorial::activateSteering;
};

}  // namespace game
