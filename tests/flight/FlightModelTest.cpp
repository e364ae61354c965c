/*
 * Checks how ships move and how they end: speed, turning, the limits of height, walls, crashes,
 * wrecks and upgrades. Each test takes off through the shared fixture, sets up a situation by
 * placing ships and walls or writing to their fields, and lets frames run. Long frames are also
 * given to the app directly, to see that nothing is skipped between two positions. A Ref turns
 * false once its object is destroyed, which is how the tests notice a crash.
 */
#include "app/App.h"
#include "base/Random.h"
#include "core/flow/PauseManager.h"
#include "flight/OpenSky.h"
#include "flight/ship/PlaneDestroyed.h"
#include "flight/ship/PlanePart.h"
#include "flight/ship/PlaneSmoke.h"
#include "flight/ship/spare/ShipParams.h"
#include "graphics/MeshRenderer.h"

namespace game {
namespace {

using engine::PadElement;
using FlightModel = OpenSky;

TEST_F(FlightModel, SettlesAtTheSpeedThatTheThrottleAsksFor) {
  TakeOff();
  PlaneBody& drone = Drone({1000, 0, 0});
  // Speed goes with the throttle, 92 for each unit, but does not drop below 20 when it is shut.
  for (const auto& [trottle, speed] : {std::pair{1.0f, 92.0f}, {2, 184}, {0, 20}}) {
    // Slowing down to the lowest speed takes far longer than speeding up, hence ten times the
    // frames.
    for (int frame = 0; frame < (trottle == 0 ? 3000 : 300); ++frame) {
      // Written again before each frame, so that a change made during the last one does not count.
      drone.sii->trottle = trottle;
      game.Step();
    }
    EXPECT_NEAR(drone.speed, speed, 1) << trottle;
  }
  // Frames now take no time at all. A division by their length would spoil the position, which
  // must stay a finite number.
  PauseManager::SetTimeScale(0);
  game.Step(3);
  EXPECT_TRUE(std::isfinite(drone.Place().Position().z)) << "after a minute without throttle";
}

TEST_F(FlightModel, TurnsAndBanksByItsTurnSpeed) {
  TakeOff();
  game.PushStick(PadElement::leftStickX, 1);
  game.StepSeconds(2);
  // Full stick turns by five times turnSpeed each second: over two seconds a turnSpeed of 9 would
  // give 90.
  EXPECT_NEAR(ship->heading, 2 * 5 * ship->turnSpeed, 3);
  // DeltaAngle brings an angle such as 300 to -60, so that it can be compared. Only the roll node
  // banks; the ship's own object stays level, as the next check shows.
  EXPECT_LT(engine::DeltaAngle(0, ship->rollNode->Place().LocalEuler().z), -45) << "the right wing is low";
  EXPECT_NEAR(engine::DeltaAngle(0, ship->Place().LocalEuler().z), 0, 0.01);
}

TEST_F(FlightModel, LevelsOutAtCeilingAndFloor) {
  TakeOff();
  for (const float up : {1.0f, -1.0f}) {
    // Just beyond the limit, with the nose pointing further out and the stick held that way.
    // Negative pitch climbs, so at the ceiling it starts at -30.
    Put({0, up > 0 ? 1001 : -701, 0});
    ship->pitch = -30 * up;
    game.PushStick(PadElement::leftStickY, up);
    game.StepSeconds(6);
    EXPECT_NEAR(ship->pitch, 0, 2) << up;
  }
}

TEST_F(FlightModel, AvoidsAWallAlsoAfterABump) {
  TakeOff();
  Wall(kStart + Vec3(0, 0, 1000), {300, 300, 10});
  ship->speed = 40;
  // The wall is 10 deep around 1000, so its near side is at 995 and the ship touches it within a
  // frame.
  Put(kStart + Vec3(0, 0, 994));
  const int whole = ship->hull->GetHP();
  game.Step();
  EXPECT_NEAR(ship->hull->GetHP(), whole - 40, 1) << "as much damage as it had speed";
  // Thrown round by the bump, so that it now flies away from the wall.
  EXPECT_LT(ship->Place().Forward().z, -0.7f);

  game.StepSeconds(3);
  const int hitPoints = ship->hull->GetHP();
  // Sent straight at the wall again. The bump must not have left avoidance switched off, so no
  // further hit points may be lost.
  ship->heading = ship->pitch = 0;
  Put(kStart + Vec3(0, 0, 600));
  game.StepSeconds(6);
  ASSERT_TRUE(ship);
  EXPECT_EQ(ship->hull->GetHP(), hitPoints);
}

TEST_F(FlightModel, LongFramesHitOnlyWhatIsInTheWay) {
  TakeOff();
  Wall(kStart + Vec3(0, 0, 1000), {3000, 3000, 1});
  Put(kStart + Vec3(0, 0, 900));
  const int whole = ship->hull->GetHP();
  engine::App::Frame(0.33);
  EXPECT_EQ(ship->hull->GetHP(), whole) << "it is a second away";
  // The wall's near side is 4.5 away. At speed 20 a frame of 0.125 seconds covers 2.5, so a check
  // that looked ahead by speed alone would miss the hit.
  Put(kStart + Vec3(0, 0, 995));
  ship->speed = 20;
  ship->trottle = 4;  // so it gets farther than its speed tells
  engine::App::Frame(0.125);
  EXPECT_LT(ship->hull->GetHP(), whole);
  ship->heading = ship->pitch = 0;
  Put(kStart + Vec3(0, 0, 900));
  // With avoidance off the ship is bound to hit. The wall is only 1 thick and a long frame could
  // carry the ship past it, so the loop checks that it never gets beyond 1000 before it is gone.
  MUI_data::Set(int(eCheck::autoAvoidObstacles), false);
  for (int frame = 0; frame < 16 && ship; ++frame) {
    ASSERT_LT(ship->Place().Position().z, 1000);
    engine::App::Frame(0.125);
  }
  EXPECT_FALSE(ship);
}

TEST_F(FlightModel, CrashesWithoutAvoidance) {
  TakeOff();
  MUI_data::Set(int(eCheck::autoAvoidObstacles), false);
  Wall(kStart + Vec3(0, 0, 150), {300, 300, 10});
  game.StepSeconds(2);
  EXPECT_FALSE(ship);
  EXPECT_FALSE(SceneObject::FindFirst<PlaneDestroyed>());
  // Shooting and other controls are pressed with no ship left to take them, which must cause no
  // error.
  game.PressPad(PadElement::rightTrigger, 0.1);
  game.PressPad(PadElement::leftShoulder, 0.1);
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(FlightModel, LeavesAWreckThatFallsApartAndGoes) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone({500, 300, 0});
  game.Step(3);
  drone->hull->Kill();
  game.Step();
  EXPECT_FALSE(drone);
  const Ref<PlaneDestroyed> wreck = SceneObject::FindFirst<PlaneDestroyed>();
  ASSERT_TRUE(wreck);
  EXPECT_GT(wreck->Object().Get<MeshRenderer>()->mesh->TriangleCount(), 10u);
  EXPECT_TRUE(wreck->Object().GetBelow<PlaneSmoke>());
  // The wreck and the parts that came off it both have to disappear.
  EXPECT_TRUE(game.StepUntil([&] { return !wreck && !SceneObject::FindFirst<PlanePart>(); }, 15));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(FlightModel, FliesOnDeadForThreeSecondsWithoutAWreck) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone({500, 300, 0});
  // Without this child there is nothing to leave behind, so the dead ship itself flies on with its
  // nose going down, still there after 2.9 seconds and gone by 3.1.
  SceneObject::DestroyNow(drone->Object().Child("Wreck"));
  game.Step(3);
  drone->hull->Kill();
  game.StepSeconds(2.9);
  ASSERT_TRUE(drone);
  EXPECT_GT(drone->pitch, 30);
  game.StepSeconds(0.2);
  EXPECT_FALSE(drone);
}

TEST_F(FlightModel, AppliesUpgrades) {
  TakeOff();
  const PlayerShipPtr record = ship->GetPlayerPlane();
  const int hitPoints = ship->hull->maxHP;
  record->upgrades = {1, 0, 0, 0, 3, 2, 1, 0, 0};
  ship->ApplyUpgrades();
  // Compared as tuples, so that a failure prints all four values together.
  EXPECT_EQ(std::tuple(ship->hull->maxHP, ship->maxSpeed, ship->turnSpeed, ship->overdrive),
            std::tuple(hitPoints + 20, 150, 13, 8));

  // Built while inactive, so that both components are in place before the object wakes.
  SceneObject& model = SceneObject::CreateInactive("Model");
  model.Add<Hull>();
  ShipParams& params = model.Add<ShipParams>();
  model.SetActive(true);
  // The same record as above, but through ShipParams: the top speed is again 150, while turning
  // comes out at 4 instead of 13.
  model.Send("SetPlayerPlane", record);
  params.ApplyUpgrades();
  game.Step(3);
  EXPECT_EQ(std::tuple(params.hull->maxHP, params.spaceSpeed, params.turnSpeed, params.rollSpeed),
            std::tuple(120, 150, 4, 9.0f));
}

}  // namespace
}  // namespace game
