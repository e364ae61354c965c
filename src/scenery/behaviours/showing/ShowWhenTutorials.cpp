/*
 * Pulses each frame and decides five times a second whether to stay, show or hide.
 */
#include "scenery/behaviours/showing/ShowWhenTutorials.h"

#include "scene/Time.h"
#include "scenery/behaviours/ObjectLists.h"

namespace game {

using engine::SceneObject;
using engine::Time;

BEHAVIOUR_TABLE(ShowWhenTutorials) {
  table.Fields<&ShowWhenTutorials::deleteStep, &ShowWhenTutorials::steps, &ShowWhenTutorials::useUnscaledTime,
               &ShowWhenTutorials::hideIfObjectActive>();
}

void ShowWhenTutorials::OnFrame() {
  Pulse(useUnscaledTime ? Time::Unscaled() : Time::Now());
  // The checks go by Time::Now even where the pulse takes unscaled time, so in a pause the hint
  // pulses on without being checked.
  if (!IsCheckDue(0.2)) return;
  if (Tutorial::GetStep() > int(deleteStep)) return SceneObject::Destroy(&Object());
  // An active object from the list hides the hint even in one of its own steps.
  SetHidden(IsAnyActive(hideIfObjectActive) || std::ranges::count(steps, eTutorial(Tutorial::GetStep())) == 0);
}

}  // namespace game
