/*
 * Writes the flown ship's name into the text beside it about once a second. On creation it
 * destroys its own object unless a tester is at work and the TestersShipName setting is on.
 */
#include "flight/hud/CurrentShipName.h"

#include "core/services/GameConfig.h"
#include "core/services/Platform.h"
#include "core/testers/TestingHelper.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Text3D.h"
#include "scene/Time.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CurrentShipName) {}

void CurrentShipName::OnCreate() {
  tm = Object().Get<Text3D>();
  Write(tm, "");
  const bool isTester = Platform::editor || (TestingHelper::instance && TestingHelper::IsTesterAccountLoggedIn());
  if (!isTester || !GameConfig::GetConfigValueAsBool("TestersShipName")) SceneObject::Destroy(&Object());
}

void CurrentShipName::OnFrame() {
  if (engine::Time::Now() <= time) return;
  time = engine::Time::Now() + 1;
  // With no ship flown, the last name stays until the next look.
  if (const PlaneBody* ship = PlayerSquadron::GetPlaneBody()) Write(tm, ship->GetPlaneName());
}

}  // namespace game
