// The guards of a place under fire. To look at them: PICTURES=/tmp game_tests --gtest_filter='Guards.*'
#include <SDL2/SDL_stdinc.h>

#include "PlaceStage.h"
#include "app/App.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Artillery.h"
#include "combat/squadrons/SinkingShip.h"
#include "combat/weapons/Missile.h"
#include "flight/hud/ComboKill.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/ParticleSystem.h"
#include "graphics/Screen.h"
#include "state/player/Skills.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

// Each test enters a place, shoots a guard down and lets time pass in steps, with a picture after
// each if PICTURES names a folder. Without it the same checks run with no graphics device. The
// position in watched ties the steps together: ShootDown sets it and Pass aims the camera at it.
class Guards : public testing::Test {
 protected:
  Guards() {
    // The driver and the device must be ready before the stage is built, which is why game is an
    // optional and filled last. The folder is already known here, since members with initialisers
    // are set before the constructor's body runs.
    if (folder) {
      SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
      engine::GraphicsDevice::Open({.width = 960, .height = 540, .waitForDisplay = false});
    }
    game.emplace();
  }
  void TearDown() override { EXPECT_THAT(game->Errors(), testing::IsEmpty()); }

  void Enter(eLocation kind) {
    game->Enter(kind);
    game->Step(PlaceStage::kFramesToBuild);
  }

  // With a real torpedo from above, once it is weak enough.
  engine::Ref<SceneObject> ShootDown(std::string_view model) {
    // The reference is taken before the shot, so that the caller can tell from it whether the
    // guard's object outlived the hit. The position is kept too, since the hull may be gone
    // afterwards.
    Hull& hull = *SceneObject::Find(model)->Get<Hull>();
    const engine::Ref<SceneObject> guard = hull.Object();
    watched = hull.Place().Position();
    Pass(0, model);
    hull.SetHP(1);
    // The torpedo starts 50 above the guard and is pitched by 90 degrees to fly straight down.
    // With one hit point left, a single hit is enough.
    Missile::Setup(eMissile::torpedo, watched + engine::kUp * 50.0f, engine::FromEuler({90, 0, 0}), Vec3(0),
                   eParty::enemy, nullptr, nullptr, nullptr);
    game->StepSeconds(0.6);
    return guard;
  }

  void Pass(double seconds, std::string_view picture) {
    // Time passes in steps of 0.1, and none at all for 0 seconds. The sum is rounded, so one step
    // more than expected can occur; checks should not depend on the exact moment.
    for (double passed = 0; passed < seconds; passed += 0.1) engine::App::Simulate(0.1);
    if (!folder) return;
    PlaceStage::Eye().SetPosition(watched + Vec3(-170, 60, -150));
    PlaceStage::Eye().LookAt(watched + engine::kUp * 20.0f);
    game->Step();
    EXPECT_TRUE(engine::Screen::Capture(fmt::format("{}/guard_{}.png", folder, picture)));
  }

  const char* const folder = std::getenv("PICTURES");
  std::optional<PlaceStage> game;
  Vec3 watched{0};
};

TEST_F(Guards, AWarshipSinksAndAGunLeavesItsFoot) {
  Enter(eLocation::earth_pacific);
  // The warship's own object disappears and a separate wreck takes its place, within 20 of where
  // the ship was. The emplacement below behaves differently: its object stays and loses just the
  // gun.
  EXPECT_FALSE(ShootDown("warship"));
  const engine::Ref<SinkingShip> wreck = SceneObject::FindFirst<SinkingShip>();
  ASSERT_TRUE(wreck);
  EXPECT_LT(glm::distance(wreck->Place().Position(), watched), 20);
  Pass(4, "warship_burns");
  Pass(9, "warship_sinks");
  Pass(20, "warship_gone");
  EXPECT_FALSE(wreck);

  const engine::Ref<SceneObject> foot = ShootDown("emplacement");
  Pass(5, "emplacement_burns");
  ASSERT_TRUE(foot);
  EXPECT_FALSE(foot->GetBelow<Artillery>());
}

TEST_F(Guards, AnAirshipBurnsAndEarnsNothing) {
  Enter(eLocation::earth_europe);
  const engine::Ref<SceneObject> airship = ShootDown("airship");
  Pass(2, "airship_burns");
  Pass(7, "airship_burnt");
  ASSERT_TRUE(airship);
  EXPECT_TRUE(airship->GetBelow<engine::ParticleSystem>());

  const int before = Skills::GetExperience();
  // The kill is reported by hand for an airship that is already shot down, and the experience must
  // not change.
  ComboKill::Kill(airship->Get<Hull>(), false);
  EXPECT_EQ(Skills::GetExperience(), before);
}

}  // namespace
}  // namespace game
