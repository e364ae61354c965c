/*
 * Looks up the text of its own object once at the start and rewrites its three lines in each
 * frame.
 */
#include "mission/hud/spare/DisplayAcceleration.h"

#include "device/Tilt.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(DisplayAcceleration) {}

void DisplayAcceleration::OnStart() {
  tm = Object().Get<Text3D>();
}

void DisplayAcceleration::OnFrame() {
  const Vec3 tilt = engine::Tilt::Value();
  if (tm) tm->text = fmt::format("{}\n{}\n{}", tilt.x, tilt.y, tilt.z);
}

}  // namespace game
