/*
 * Pulses each frame, but compares the tutorial's step with its own only every tenth of a second.
 */
#include "scenery/behaviours/showing/ShowWhenTutorial.h"

#include "scene/Time.h"
#include "ui/windows/MessageBox.h"

namespace game {

using engine::SceneObject;
using engine::Time;

BEHAVIOUR_TABLE(ShowWhenTutorial) {
  table.Fields<&ShowWhenTutorial::step>();
}

void ShowWhenTutorial::OnFrame() {
  constexpr int kStepsKept = 5;
  Pulse(Time::Now());
  if (!IsCheckDue(0.1)) return;
  if (MessageBox::IsOpen()) return Hide();
  // A hint for step 3 is hidden at 4 to 8, where it could still come back, and destroyed from 9
  // on.
  if (Tutorial::GetStep() > int(step) + kStepsKept) return SceneObject::Destroy(&Object());
  SetHidden(Tutorial::GetStep() != int(step));
}

}  // namespace game
