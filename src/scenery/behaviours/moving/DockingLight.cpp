/*
 * Switches a light off for 0.3 of every 2 seconds, shifted by its place in the row.
 */
#include "scenery/behaviours/moving/DockingLight.h"

#include "scene/Time.h"

namespace game {

using engine::Renderer;
using engine::Time;

BEHAVIOUR_TABLE(DockingLight) {}

void DockingLight::OnStart() {
  constexpr float kSpotSpeed = 450;
  // At z 450 a light is 1 second ahead of one at 0.
  offset = Place().LocalPosition().z / kSpotSpeed;
  renderer = Object().Get<Renderer>();
}

void DockingLight::OnFrame() {
  constexpr double kRound = 2, kDark = 0.3;
  if (renderer) renderer->SetEnabled(std::fmod(Time::Now() + offset, kRound) > kDark);
}

}  // namespace game
