/*
 * Turns and zooms the camera of the base and pays out waiting credits, each while a window is open
 * and after it has closed or with a ship to look at. The fixture builds a pivot with the camera as
 * its child and feeds it drags through the static state of MUI_Input. The last test needs no such
 * rig: it plays from a mission into the base scene, so the fleet must be docked and saved before
 * that scene starts.
 */
#include "app/GameDriver.h"
#include "core/screens/BaseMenu.h"
#include "core/screens/BaseWindow.h"
#include "core/screens/Scenes.h"
#include "core/services/SaveWrapper.h"
#include "core/touch/BaseCamera.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/trade/GoldManager.h"
#include "flight/ship/PlaneBody.h"
#include "mission/dialogue/Dialogue.h"
#include "online/adverts/AdsManager.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Input.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

class BaseCameraTest : public testing::Test {
 protected:
  BaseCameraTest() {
    SceneObject& pivot = SceneObject::Create("Pivot");
    // The starting pitch of 12 is part of the results below: 12 + 30 = 42.
    pivot.Place().SetLocalEuler({12, 0, 0});
    camera = SceneObject::Create("Camera", &pivot);
    pivot.Add<BaseCamera>().cam = camera;
    game.Step();
  }
  // The signed difference makes an angle such as 302 readable as -58.
  float Pitch() { return engine::DeltaAngle(0, BaseCamera::instance->Place().LocalEuler().x); }
  float Tilt() { return engine::DeltaAngle(0, camera->Place().LocalEuler().x); }

  engine::GameDriver game;
  Ref<SceneObject> camera;
};

TEST_F(BaseCameraTest, TurnsRoundTheShip) {
  // Without the dispatcher of touches nothing drags; its state is set as it would.
  const auto drag = [this](Vec2 pixels) {
    // The flag holds for a single step, so each call counts as one drag and the next step is at
    // rest.
    MUI_Input::drag = true;
    MUI_Input::vDrag = pixels;
    game.Step();
    MUI_Input::drag = false;
  };
  // Three pixels turn by one degree, so 90 pixels give 30.
  drag({90, 0});
  EXPECT_NEAR(30, BaseCamera::instance->Place().LocalEuler().y, 0.1f);
  drag({0, -90});
  EXPECT_NEAR(42, Pitch(), 0.1f);
  drag({0, 900});  // the pivot stops, and the camera looks up
  EXPECT_NEAR(8, Pitch(), 0.1f);
  EXPECT_NEAR(-58, Tilt(), 0.1f);

  SceneObject& window = SceneObject::Create("Window");
  window.Add<BaseWindow>();
  // An open window locks the camera and the angle stays at 30. Closing it gives the lock back, and
  // the same drag then leads to 60.
  drag({90, 0});
  EXPECT_NEAR(30, BaseCamera::instance->Place().LocalEuler().y, 0.1f);
  window.SetActive(false);
  drag({90, 0});
  EXPECT_NEAR(60, BaseCamera::instance->Place().LocalEuler().y, 0.1f);
  // The window has already returned its own lock, so this one is too many and must be reported.
  BaseCamera::DecreaseCameraLock();
  EXPECT_THAT(game.Errors(), testing::ElementsAre("Invalid counter"));
}

TEST_F(BaseCameraTest, KeepsItsDistanceWithinTheShipsRange) {
  BaseCamera::changeView = 1;
  game.Step();
  EXPECT_FLOAT_EQ(15, BaseCamera::zoom);
  PlaneBody& ship = SceneObject::Create("Ship").Add<PlaneBody>();
  // The fraction is dropped, not rounded: 17.9 gives a distance of 17.
  ship.zoom = 17.9f;
  PlayerShipsInBase::planeBody = ship;
  BaseCamera::UpdateViewParams();
  game.Step();
  EXPECT_FLOAT_EQ(17, BaseCamera::zoom);
  EXPECT_FLOAT_EQ(-17, camera->Place().LocalPosition().z);
}

TEST(BaseMenu, PaysCreditsOnceNothingIsInTheWay) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("mission");
  game.StepSeconds(1);
  Player::DockToFleetID(FleetManager::GetPlayerFleet()->GetID());
  Player::Save();
  game.Start("base");
  game.StepSeconds(4);
  // Read after the scene has settled, so that the difference comes from the 70 alone.
  const int before = GoldManager::Get();
  SaveWrapper::SetInt(AdsManager::kOfferWallCredits, 70);
  SceneObject& window = SceneObject::Create("Window");
  window.Add<BaseWindow>();
  // Runs at every step. Dialogues stand in the way as well, so it closes them until the money is
  // there, and the window remains the one obstacle.
  const auto listenAndGetPaid = [&] {
    if (GoldManager::Get() == before + 70) return true;
    Dialogue::Close();
    return false;
  };
  EXPECT_FALSE(game.StepUntil(listenAndGetPaid, 5));
  window.SetActive(false);
  EXPECT_TRUE(game.StepUntil(listenAndGetPaid, 5));
  // The key goes with the payment, or the credits would be paid again.
  EXPECT_FALSE(SaveWrapper::HasKey(AdsManager::kOfferWallCredits));
  EXPECT_TRUE(game.Shows("70 credits have arrived"));
}

}  // namespace
}  // namespace game
