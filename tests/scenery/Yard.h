// An empty scene in which tests build big ships and stations as squadrons do, and look at them.
#pragma once

#include <SDL2/SDL_stdinc.h>

#include "app/GameDriver.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "physics/Collider.h"
#include "physics/Physics.h"
#include "scene/Scenes.h"
#include "scenery/space/SpaceBackdrop.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/Fleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {

class Yard : public testing::Test {
 protected:
  using SceneObject = engine::SceneObject;
  using Vec3 = engine::Vec3;

  // The scene's builder is empty, so a test starts with nothing in it. The name must be registered
  // before Clear can start it.
  Yard() {
    engine::Scenes::Register("yard", [] {});
    Clear();
  }
  void Clear() { game.Start("yard"); }

  static SceneObject& Spawn(eShip ship, int model = 0, eNation nation = eNation::player) {
    // The model is a static of Fleet, so it is set before the copy is made and stays set after the
    // call. The colour is sent to the copy and not to the shared prefab.
    Fleet::currentShipModel = model;
    SceneObject& object = SceneObject::Copy(*ShipsManager::GetPrefab(ship, true));
    object.Send("SetNationColor", nation);
    return object;
  }

  // Nothing stands in a wide lane before the mouth, nor where an undocking ship starts and flies off.
  static void ExpectFreeWayOut(const DockingTrigger& dock) {
    // Sweeps a sphere 1000 units along the way. AtStart::reported makes a body that already
    // touches the sphere at its start count as a hit, and the result names the obstacle and its
    // distance.
    const auto isFree = [](Vec3 from, Vec3 along, float radius) {
      engine::RayHit hit;
      const bool hits =
          engine::Physics::SphereCast({from, along}, radius, 1000, engine::Layers::Mask({"Hull", "Ground"}), hit,
                                      engine::Physics::AtStart::reported);
      return hits ? testing::AssertionFailure() << hit.object->GetName() << " at " << hit.distance
                  : testing::AssertionSuccess();
    };
    const Vec3 out = dock.Place().Forward();
    EXPECT_NEAR(out.y, 0, 0.01f);
    // The sphere starts 6 units out with a radius of 2.5, so its rear is 3.5 units before the dock
    // and the frame of the mouth is not taken for an obstacle.
    EXPECT_TRUE(isFree(dock.Place().Position() + out * 6.0f, out, 2.5f)) << "the mouth";
    EXPECT_TRUE(isFree(dock.exitVector->Place().Position(), out, 14)) << "the exit";
  }

  engine::GameDriver game;
};

// To look at them: PICTURES=/tmp game_tests --gtest_filter='YardPictures.*'
class YardPictures : public Yard {
 protected:
  // Runs after the constructor of Yard, so the empty scene has already started when the window
  // opens.
  void SetUp() override {
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ASSERT_TRUE(engine::GraphicsDevice::Open({.width = 1280, .height = 720, .waitForDisplay = false}));
  }

  static engine::Camera& CreateCamera() {
    auto& camera = SceneObject::Create("Camera").Add<engine::Camera>();
    camera.fieldOfView = 30;
    camera.near = 5;
    camera.far = 20000;
    return camera;
  }
  static engine::Camera& CreateSpace() {
    return *BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::base, .planet = "", .camera = &CreateCamera()})
                .camera;
  }

  // The camera is moved before it is turned, since the direction depends on where it stands, and
  // the step draws the new view before the capture. Without PICTURES no file is written, but the
  // step and the check for errors still run.
  void Shoot(engine::Camera& camera, Vec3 target, Vec3 offset, const std::string& name) {
    camera.Place().SetPosition(target + offset);
    camera.Place().LookAt(target);
    game.Step();
    EXPECT_THAT(game.Errors(), testing::IsEmpty());
    const char* const folder = std::getenv("PICTURES");
    EXPECT_TRUE(!folder || engine::Screen::Capture(fmt::format("{}/{}.png", folder, name)));
  }
};

}  // namespace game
