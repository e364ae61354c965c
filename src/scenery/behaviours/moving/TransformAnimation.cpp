/*
 * Bobs along a sine of the summed time and turns at a steady rate, each only where a speed is set.
 */
#include "scenery/behaviours/moving/TransformAnimation.h"

#include "scene/Time.h"

namespace game {

using engine::Time;
using engine::Vec3;

BEHAVIOUR_TABLE(TransformAnimation) {
  table.Fields<
      &TransformAnimation::positionSpeedX, &TransformAnimation::positionSpeedY, &TransformAnimation::positionSpeedZ,
      &TransformAnimation::positionDeltaX, &TransformAnimation::positionDeltaY, &TransformAnimation::positionDeltaZ,
      &TransformAnimation::rotationSpeedX, &TransformAnimation::rotationSpeedY, &TransformAnimation::rotationSpeedZ>();
}

void TransformAnimation::OnFrame() {
  deltaTimeSum += Time::Delta();
  // An axis with speed 0 stays still, as its sine is 0. If all three become 0, the last offset
  // remains in the place.
  if (const Vec3 speed(positionSpeedX, positionSpeedY, positionSpeedZ); speed != Vec3(0)) {
    const Vec3 offset = glm::sin(speed * deltaTimeSum) * Vec3(positionDeltaX, positionDeltaY, positionDeltaZ);
    // Only the change is added: when the offset goes from 1 to 1.5, the object moves by 0.5.
    Place().SetLocalPosition(Place().LocalPosition() + offset - prevOffset);
    prevOffset = offset;
  }
  if (const Vec3 spin(rotationSpeedX, rotationSpeedY, rotationSpeedZ); spin != Vec3(0))
    Place().RotateLocally(spin * Time::Delta());
}

}  // namespace game
