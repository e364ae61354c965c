/*
 * Runs ships, wakes, wrecks, ground objects, a searchlight and a spline through simulated time and
 * checks where they end up. The sea tests build their scene by hand, let the GameDriver advance it
 * by frames or seconds, and then read places, angles and rates. Ships need their first frames to
 * find a place on a track, so speeds are read only after those. The spline test stands apart and
 * calls its object directly, without a driver.
 */
#include "app/GameDriver.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Ship.h"
#include "combat/squadrons/SinkingShip.h"
#include "combat/squadrons/SpotlightTurret.h"
#include "combat/squadrons/StickToGround.h"
#include "combat/squadrons/spare/SplineCurve.h"
#include "mission/effects/Killwater.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "scenery/ground/TrackBoat.h"

namespace game {
namespace {

using engine::Ref;
using engine::SceneObject;
using engine::Vec3;

class Sea : public testing::Test {
 protected:
  static void AddEnemyTrack() {
    auto& track = SceneObject::Create("Track").Add<TrackBoat>();
    track.enemyShip = true;
    // The corners form a square with sides of 3000, entered northwards along z and then turning to
    // x. Ships start at (100, 0, 100), close to the first corner, and so begin on the first side.
    for (const Vec3 corner : {Vec3(0, 0, 0), {0, 0, 3000}, {3000, 0, 3000}, {3000, 0, 0}})
      track.point.emplace_back(SceneObject::Create("Waypoint", &track.Object()))->Place().SetPosition(corner);
  }
  static Ship& AddShip(eParty party) {
    SceneObject& ship = SceneObject::Create("Ship");
    ship.Place().SetPosition({100, 0, 100});
    ship.Add<Hull>().party = party;
    return ship.Add<Ship>();
  }

  engine::GameDriver game;
};

// Six places exist on the track, so the seventh ship stays where it was put. Ships on the inside
// go slower and those on the outside faster than the leader's 20, which keeps the group together
// in the turns.
TEST_F(Sea, ShipsKeepTheirPlacesRoundTheTrack) {
  AddEnemyTrack();
  std::vector<Ref<Ship>> ships;
  for (int i = 0; i < 7; ++i) ships.emplace_back(AddShip(eParty::enemy));
  const Ship& withoutTrack = AddShip(eParty::friend_);
  game.Step(2);
  EXPECT_FLOAT_EQ(ships[0]->GetSpeed(), 20);
  EXPECT_LT(ships[1]->GetSpeed(), 19);  // on the inside
  EXPECT_GT(ships[2]->GetSpeed(), 21);
  game.StepSeconds(230);
  // At 20 a second, 230 seconds cover about 4600. Some 2900 of that is the rest of the first side,
  // so the leader is well along the second one, heading along x at 90 degrees.
  EXPECT_NEAR(ships[0]->Place().Euler().y, 90, 20);
  EXPECT_LT(glm::distance(ships[1]->Place().Position(), ships[2]->Place().Position()), 700);
  EXPECT_EQ(ships[6]->Place().Position(), Vec3(100, 0, 100));  // no place was left
  EXPECT_EQ(withoutTrack.GetSpeed(), 0);
}

TEST_F(Sea, AShipTurnsToAGoalDeadAstern) {
  Ship& ship = AddShip(eParty::enemy);
  game.Step(2);
  // With the goal exactly behind, neither side is nearer, and a turn taken from the sideways
  // offset alone would be zero. The ship must still pick a side and turn by 3 degrees in a second.
  ship.InitTrack({{100, 0, 5000}, {100, 0, -5000}}, 10, 3);
  game.StepSeconds(1);
  EXPECT_NEAR(ship.Place().Euler().y, 3, 0.1f);
}

TEST_F(Sea, AWakeFollowsTheSpeedAndOutlivesItsShip) {
  Ship& ship = AddShip(eParty::enemy);
  const Ref<SceneObject> object = SceneObject::Create("Wake", &ship.Object());
  auto& wake = object->Add<Killwater>();
  wake.right = SceneObject::Create("Right", object.Get()).Add<engine::ParticleSystem>();
  wake.right->Place().SetLocalPosition({5, 0, 0});
  wake.bowLeft = SceneObject::Create("Bow", object.Get()).Add<engine::ParticleSystem>();
  ship.moveSpeed = 10;
  game.Step(4);
  // Only the right stream was given. The left one is made by the wake as a mirror image at x = -5
  // and added as its last child.
  const auto& left = *object->Children().back()->Get<engine::ParticleSystem>();
  EXPECT_NEAR(left.Place().LocalPosition().x, -5, 0.01f);
  EXPECT_FLOAT_EQ(left.rate, 1);
  EXPECT_FLOAT_EQ(wake.bowLeft->rate, 20);
  ship.GetHull()->HitNoArmor(1000);
  game.StepSeconds(24);
  // This has to hold before the next check, since the left stream is a plain reference into that
  // object. The wake stops emitting but stays until 24 to 26 seconds after its ship is lost.
  ASSERT_TRUE(object);
  EXPECT_EQ(left.rate, 0);
  game.StepSeconds(2);
  EXPECT_FALSE(object);
}

TEST_F(Sea, WrecksSinkAndBuildingsStandOnTheGround) {
  SceneObject& ground = SceneObject::Create("Ground");
  ground.SetLayer(engine::Layers::kGround);
  // The box is centred on the origin and 60 high, so its top is at 30, where the house must stand.
  // The boat hangs above the same box but goes to height 0, because it ignores the ground.
  ground.Add<engine::BoxCollider>().SetSize({100, 60, 100});
  auto& house = SceneObject::Create("House").Add<StickToGround>();
  auto& boat = SceneObject::Create("Boat").Add<StickToGround>();
  boat.boat = true;
  boat.Place().SetPosition({0, 200, 0});
  const Ref<SinkingShip> wreck = SceneObject::Create("Wreck").Add<SinkingShip>();
  game.StepSeconds(31);
  EXPECT_NEAR(house.Place().Position().y, 30, 0.1f);
  EXPECT_EQ(boat.Place().Position().y, 0);
  EXPECT_TRUE(wreck);
  game.StepSeconds(1);
  EXPECT_FALSE(wreck);
}

TEST_F(Sea, ASearchlightStaysInTheSky) {
  auto& light = SceneObject::Create("Light").Add<SpotlightTurret>();
  light.turret = SceneObject::Create("Turret", &light.Object());
  light.barrel = SceneObject::Create("Barrel", light.turret.Get());
  game.StepSeconds(12);
  // The condition looks for a breach, so StepUntil has to run out its 100 seconds and return
  // false. An angle of 305 equals -55, which keeps the barrel between -39 and -71.
  EXPECT_FALSE(game.StepUntil([&] { return std::abs(light.barrel->Place().LocalEuler().x - 305) > 16; }, 100));
}

TEST(SplineCurve, RunsSmoothlyThroughItsPoints) {
  auto& curve = SceneObject::Create("Curve").Add<SplineCurve>();
  const Vec3 points[] = {{0, 9, 0}, {0, 9, 100}, {400, 9, 100}};
  curve.CalculateSpline(points);
  // The parameter 2 lies beyond the end of the first section and yields its end point, with the
  // height of 9 flattened to 0.
  EXPECT_EQ(curve.GetPoint(0, 2), Vec3(0, 0, 100));
  // The end of the first section and the start of the second share one direction, halfway between
  // the two legs, so there is no kink at the point.
  EXPECT_LT(engine::AngleBetween(curve.GetDirection(0, 1), {1, 0, 1}), 0.1f);
  EXPECT_LT(engine::AngleBetween(curve.GetDirection(1, 0), {1, 0, 1}), 0.1f);
  EXPECT_EQ(curve.SectorsNum(), 1 + 5);
  curve.MakeBridge(1);
  // A bridge is straight: z stays at 100 along the section, where the smooth curve would have
  // swung out beyond it.
  EXPECT_FLOAT_EQ(curve.GetPoint(1, 0.3f).z, 100);
}

}  // namespace
}  // namespace game
