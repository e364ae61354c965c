/*
 * Each frame adds to the downward speed and rolls the object a little further, until it lies below
 * the depth limit and is destroyed.
 */
#include "combat/squadrons/SinkingShip.h"

#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(SinkingShip) {}

engine::Routine SinkingShip::Sink() {
  constexpr float kDepth = -50, kPull = 0.1f;
  constexpr engine::Vec3 kRoll(1, 0, 5);  // degrees a second
  // The depth grows as 0.05 t², so from height 0 it takes about 32 seconds.
  for (float speed = 0; Place().Position().y > kDepth;) {
    const float delta = engine::Time::Delta();
    speed += kPull * delta;
    Place().Move({0, -speed * delta, 0});
    Place().RotateLocally(kRoll * delta);
    co_await engine::NextFrame();
  }
  engine::SceneObject::Destroy(&Object());
}

}  // namespace game
