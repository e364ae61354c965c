// A hint for several steps of the tutorial.
#pragma once

#include <vector>

#include "flight/hud/Tutorial.h"
#include "scenery/behaviours/showing/TutorialHint.h"

namespace game {

class ShowWhenTutorials : public TutorialHint {
  BEHAVIOUR(ShowWhenTutorials, TutorialHint)

 public:
  void OnFrame() override;

  eTutorial deleteStep = eTutorial::activateSteering;  // its object goes once the tutorial is beyond this
  std::vector<eTutorial> steps;
  bool useUnscaledTime = false;  // it pulses in a pause, too
  std::vector<engine::Ref<engine::SceneObject>> hideIfObjectActive;
};

}  // namespace game
