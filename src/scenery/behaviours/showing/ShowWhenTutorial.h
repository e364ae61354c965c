// A hint for one step of the tutorial. It gives way to message boxes.
#pragma once

#include "flight/hud/Tutorial.h"
#include "scenery/behaviours/showing/TutorialHint.h"

namespace game {

class ShowWhenTutorial : public TutorialHint {
  BEHAVIOUR(ShowWhenTutorial, TutorialHint)

 public:
  ShowWhenTutorial() { pulse = true; }

  void OnFrame() override;

  eTutorial step = eTutorial::activateSteering;
};

}  // namespace game
