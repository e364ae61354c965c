// A flight without a mission: the player's ships, the camera and the display in an empty sky.
#pragma once

#include <gmock/gmock.h>

#include "app/GameDriver.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/AIPilot.h"
#include "core/screens/SceneFrame.h"
#include "flight/hud/BuildFlight.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/dialogue/BuildBoxes.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/ships/ShipsManager.h"

namespace game {

// Fixture for flights without a mission. A test calls TakeOff first, since until then there is no
// scene and `ship` is empty.
class OpenSky : public testing::Test {
 protected:
  static constexpr Vec3 kStart{0, 500, 0};

  // Returns once the stick counts. The first ship is flown, from about `kStart` along z.
  void TakeOff(const std::vector<eShip>& ships = {eShip::P_interceptor_A}) {
    // The scene holds the list by reference, so it has to be built while TakeOff is still running,
    // which Start sees to.
    engine::Scenes::Register("open sky", [&ships] {
      MUI_data::Init();
      for (const eShip id : ships) Player::AddShip(id);
      Camera& camera = Build::UiCamera();
      BuildChaseCamera();
      BuildFlightDisplay(camera);
      BuildDialogue(camera);
    });
    game.Start("open sky");
    // The scene has only entered the ships in the player's records; here each gets a body. The
    // count is read before the ship is added, so the first stands at x = 0, the second at 300 and
    // so on.
    for (const PlayerShipPtr& record : Player::planes) {
      PlaneBody& body =
          Spawn(record->shipID, kStart + Vec3(300 * PlayerSquadron::GetShipsCount(), 0, 0), eParty::friend_);
      body.SetPlayerPlane(record);
      PlayerSquadron::AddPlane(body);
    }
    game.Step(2);
    PlayerSquadron::SelectNextShip();
    ship = PlayerSquadron::GetPlaneBody();
    // The ship already flies while steering is still locked, so it is put back at the start
    // afterwards.
    game.StepUntil([] { return PlaneSteering::steeringEnabled; });
    Put(kStart);
  }

  static PlaneBody& Spawn(eShip id, Vec3 at, eParty party) {
    SceneObject& object = SceneObject::CopyAt(*ShipsManager::GetPrefab(id, true), at, engine::kNoTurn);
    object.Send("SetParty", party);
    return *object.Get<PlaneBody>();
  }

  // Without a pilot: it flies straight along z.
  static PlaneBody& Drone(Vec3 at) {
    PlaneBody& drone = Spawn(eShip::CII_fighter, at, eParty::enemy);
    // Removed at once, before a frame can let the pilot steer.
    SceneObject::DestroyNow(drone.Object().Get<AIPilot>());
    return drone;
  }

  static void Wall(Vec3 at, Vec3 size) {
    SceneObject& wall = SceneObject::Create("Wall");
    wall.SetLayer(engine::Layers::kGround);
    wall.Place().SetPosition(at);
    wall.Add<BoxCollider>().SetSize(size);
  }

  // Moves the flown ship only. Heading, pitch and speed stay as they were, so a test that wants a
  // straight run resets them itself.
  void Put(Vec3 at) {
    ship->Place().SetPosition(at);
    PlaneSteering::instance->SetBackCannonsMode(false);  // the camera comes along
  }

  // A control that is missing or off the screen fails the test but does not stop it; the pixel is
  // then 0, 0.
  Vec2 PixelOf(std::string_view control) {
    Vec2 pixel(0);
    const SceneObject* const object = game.Find(control);
    EXPECT_TRUE(object && game.PixelOf(*object, pixel)) << control;
    return pixel;
  }

  engine::GameDriver game;
  // Turns false when the flown ship is destroyed. Declared after the driver, so it is let go
  // before the game ends.
  Ref<PlaneBody> ship;
};

}  // namespace game
