/*
 * Fades the light colour of a wall from hot to cold over four seconds, one step a frame.
 */
#include "scenery/ships/GlowingWall.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

using engine::Renderer;
using engine::Routine;
using engine::Time;

BEHAVIOUR_TABLE(GlowingWall) {}

Routine GlowingWall::Cool() {
  constexpr float kSeconds = 4;
  constexpr engine::Color kHot{1.5f, 1.7f, 0.3f}, kCold{0.05f, 0.02f, 0.01f};  // times the red light of models
  const engine::Name lights("_ColorL");
  // The renderer is looked up anew after each wait, and the routine ends if it is gone.
  for (float age = 0; Renderer* wall = Object().Get<Renderer>(); age += Time::Delta()) {
    // After two seconds red is halfway, at 0.775.
    wall->SetColor(lights, engine::Lerp(kHot, kCold, age / kSeconds));
    if (age >= kSeconds) break;
    co_await engine::NextFrame();
  }
}

}  // namespace game
