/*
 * Waits nine frames, moves the object up by 300 where there is terrain, and renders the probe
 * once.
 */
#include "scenery/light/UpdateReflectionProbe.h"

#include "base/Log.h"
#include "graphics/ReflectionProbe.h"
#include "scenery/ground/Location.h"

namespace game {

BEHAVIOUR_TABLE(UpdateReflectionProbe) {}

void UpdateReflectionProbe::OnStart() {
  Run(RenderWhenPlaceStands());
}

engine::Routine UpdateReflectionProbe::RenderWhenPlaceStands() {
  const engine::Ref<engine::ReflectionProbe> probe = Object().Get<engine::ReflectionProbe>();
  co_await engine::Frames(9);
  if (Location::HasTerrain()) Place().Move({0, 300, 0});
  engine::Log::Info("RenderReflectionProbe");
  // The probe was looked up before the wait, so it is tested here, after it.
  if (probe) probe->RenderNow();
}

}  // namespace game
