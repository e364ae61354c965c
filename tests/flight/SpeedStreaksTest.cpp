// The streaks of a boost.
#include "OpenSky.h"
#include "flight/pilot/PlaneCamera.h"
#include "scenery/behaviours/moving/Speed.h"

namespace game {
namespace {

// The mesh must stay off in ordinary flight, and lie on the camera during a boost.
TEST_F(OpenSky, StreaksSurroundTheCameraOnlyInABoost) {
  TakeOff();
  const auto& streaks = *Speed::Create().Object().Get<engine::MeshRenderer>();
  game.Step(3);
  EXPECT_FALSE(streaks.IsEnabled());
  game.Press("Accelerate", 1);
  EXPECT_TRUE(streaks.IsEnabled());
  EXPECT_EQ(streaks.mesh->TriangleCount(), 50);
  EXPECT_LT(glm::distance(streaks.Place().Position(), PlaneCamera::t->Place().Position()), 0.01f);
  // The shader gets the throttle beyond normal, so an unboosted throttle of 1 gives 0. The streaks
  // may fade after release, hence the open wait below.
  EXPECT_FLOAT_EQ(engine::Material::GetGlobalFloat("_SpeedA"), ship->GetTrottle() - 1);
  EXPECT_TRUE(game.StepUntil([&] { return !streaks.IsEnabled(); }));
}

}  // namespace
}  // namespace game
