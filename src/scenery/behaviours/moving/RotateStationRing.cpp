/*
 * Gives the ring a random starting angle, pace and direction once at its start; each frame then
 * turns it by that pace times the frame's time.
 */
#include "scenery/behaviours/moving/RotateStationRing.h"

#include "base/Random.h"
#include "scene/Time.h"

namespace game {

using engine::Random;
using engine::Time;

BEHAVIOUR_TABLE(RotateStationRing) {
  table.Fields<&RotateStationRing::speed>();
}

void RotateStationRing::OnStart() {
  Place().RotateLocally({0, 0, float(Random::Int(0, 360))});
  speed *= Random::Float(0.9f, 1.2f);
  if (Random::Int(0, 2) == 0) speed = -speed;
}

void RotateStationRing::OnFrame() {
  Place().RotateLocally({0, 0, speed * Time::Delta()});
}

}  // namespace game
