/*
 * Holds what the hints share: hiding their parts, pulsing and spacing out their checks. A derived
 * hint calls Pulse each frame and, whenever IsCheckDue agrees, SetHidden with its own condition.
 */
#include "scenery/behaviours/showing/TutorialHint.h"

#include "scene/Time.h"
#include "scenery/behaviours/showing/ShownParts.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(TutorialHint) {
  table.Fields<&TutorialHint::pulse>();
  table.Operation<&TutorialHint::Show>("Show");
  table.Operation<&TutorialHint::Hide>("Hide");
  table.Operation<&TutorialHint::UpdateVisibleItem>("UpdateVisibleItem");
}

void TutorialHint::OnStart() {
  Hide();
  // A second in the past, so the first check is due at once.
  time = Time::Now() - 1;
  scale = Place().LocalScale();
}

void TutorialHint::UpdateVisibleItem(engine::Component& item) {
  // Switches off a part that was enabled while the hint is hidden; in a shown hint the part is
  // left as it is.
  if (hidden) item.SetEnabled(false);
}

void TutorialHint::SetHidden(bool hide) {
  // The search through all parts runs only when the state changes.
  if (std::exchange(hidden, hide) != hide) SetVisible(!hide);
}

void TutorialHint::SetVisible(bool b) {
  for (engine::Component* part : ShownParts(Object())) part->SetEnabled(b);
}

void TutorialHint::Pulse(double now) {
  // Swings between 0.8 and 1.2 of the scale kept at the start, about once in 2.1 seconds.
  if (pulse && !hidden) Place().SetLocalScale(scale * float(1 + 0.2 * std::sin(3 * now)));
}

bool TutorialHint::IsCheckDue(double everySeconds) {
  if (Time::Now() < time) return false;
  // Counted from now, so a long frame is not followed by a row of late checks.
  time = Time::Now() + everySeconds;
  return true;
}

}  // namespace game
