/*
 * Rests and wobbles in turn: each of the two countdowns starts the other when it runs out. As Rest
 * is called before Shake, a wobble begins in the frame that ends the rest.
 */
#include "scenery/behaviours/presenting/ShakeIcon.h"

#include "scene/Time.h"

namespace game {

using engine::Time;
using engine::Vec3;

BEHAVIOUR_TABLE(ShakeIcon) {
  table.Fields<&ShakeIcon::initDelay, &ShakeIcon::shakeTime, &ShakeIcon::stopTime, &ShakeIcon::shakeSpeed,
               &ShakeIcon::shakeAngle, &ShakeIcon::maxTime>();
}

void ShakeIcon::OnFrame() {
  timeSum += Time::Delta();
  if (stopedTime > 0) Rest(Time::Delta());
  if (shakingTime > 0) Shake(Time::Delta());
}

void ShakeIcon::Rest(float dt) {
  stopedTime -= dt;
  // Once maxTime is reached neither countdown is set again, so the icon stays still. With the
  // defaults, wobbles begin near 3, 8 and 13 seconds, and none after 60.
  if (stopedTime > 0 || (maxTime != 0 && maxTime <= timeSum)) return;
  shakingTime = shakeTime;
  stopedTime = 0;
}

void ShakeIcon::Shake(float dt) {
  Vec3 angles = Place().LocalEuler();
  angles.z = shakeAngle * std::sin(rotate * shakeSpeed);
  rotate += dt;
  shakingTime -= dt;
  if (shakingTime <= 0) {
    // The wobble ends at angle 0, wherever the sine stood.
    shakingTime = angles.z = 0;
    stopedTime = stopTime;
  }
  Place().SetLocalEuler(angles);
}

}  // namespace game
