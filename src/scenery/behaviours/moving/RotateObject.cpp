/*
 * Turns the object a little each frame by unscaled time.
 */
#include "scenery/behaviours/moving/RotateObject.h"

#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(RotateObject) {
  table.Fields<&RotateObject::rotateAxis, &RotateObject::rotateSpeed>();
}

void RotateObject::OnFrame() {
  // The axis has length 1 since OnStart, so 90 degrees a second turn it 1.8 in 0.02 seconds.
  Place().RotateLocally(rotateAxis * rotateSpeed * Time::UnscaledDelta());
}

}  // namespace game
