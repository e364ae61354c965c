// Gunners and pilots.
#include "base/Random.h"
#include "combat/Arena.h"
#include "combat/hulls/HullManager.h"
#include "combat/targeting/AIPilot.h"
#include "combat/targeting/CannonAI.h"

namespace game {
namespace {

using Gunners = Arena;
using Pilots = Arena;

TEST_F(Gunners, FireAtWhatIsAboveThemAndNear) {
  // The first target is above and behind the turret, the second below it, and the third above it
  // but just too far away.
  const std::pair<Vec3, bool> cases[] = {{{-60, 60, -60}, true}, {{0, -20, 100}, false}, {{0, 10, 510}, false}};
  for (const auto& [at, hit] : cases) {
    // A new arena for each case, so that the target of the case before cannot draw the fire.
    game.Start("arena");
    SceneObject::Copy(*engine::Templates::Find("SYSTEMS/turret_small"));
    const Hull& target = Target(at, eParty::friend_);
    EXPECT_EQ(game.StepUntil([&] { return Lost(target) > 0; }, 40), hit) << at.y;
  }
}

TEST_F(Gunners, LaunchAGuidedMissileEveryThreeSeconds) {
  const Cannon& launcher = *SceneObject::Copy(*engine::Templates::Find("SYSTEMS/launcher")).Get<Cannon>();
  const Hull& target = Target({100, 100, 300}, eParty::friend_);
  ASSERT_TRUE(game.StepUntil([&] { return launcher.GetMissingAmmo() == 1; }));
  // Counted from the first launch, the second follows after 3 seconds and a third would follow
  // after 6. Stopping at 5.9 therefore leaves two, and the second has just under 3 seconds to
  // cover the 330 or so to the target.
  game.StepSeconds(5.9);
  EXPECT_EQ(launcher.GetMissingAmmo(), 2);
  EXPECT_NEAR(Lost(target), Missile::Get(eMissile::AI_rocket)->damage, 1);  // two, at half of it
}

TEST_F(Pilots, SpreadOverTheirEnemiesAndLetGoOfTheDead) {
  Hull &near = Target({0, 0, 1000}, eParty::friend_), &far = Target({0, 0, -1700}, eParty::friend_);
  Spawn(eShip::CI_fighter, {}, eParty::enemy);
  const engine::Ref<AIPilot> second = Spawn(eShip::CI_fighter, {50, 0, 0}, eParty::enemy).Get<AIPilot>();
  // Without their bodies the ships stay in place, so the distances behind the choice do not
  // change. The near hull is closer to both pilots, and only the count of attackers sends one of
  // them to the far hull.
  for (PlaneBody* body : SceneObject::FindAll<PlaneBody>()) body->SetEnabled(false);
  game.StepSeconds(7.1);
  EXPECT_EQ(near.GetAttackersCnt(), 1);
  EXPECT_EQ(far.GetAttackersCnt(), 1);
  Hull& first = *second->target;
  // Keeps the dead hull in the scene, as its count of attackers is read through this reference
  // seconds later.
  first.destroyOnDead = false;
  first.Kill();
  game.StepSeconds(4.1);
  EXPECT_EQ(first.GetAttackersCnt(), 0);
  EXPECT_EQ((&first == &near ? far : near).GetAttackersCnt(), 2);
}

TEST_F(Pilots, OfBombersAndGunboatsAttackWarshipsUnasked) {
  const std::pair<eShip, bool> cases[] = {
      {eShip::P_bomber_A, true}, {eShip::P_gunboat_C, true}, {eShip::CIII_gunboat, true}, {eShip::P_fighter_E, false}};
  for (const auto& [ship, attacks] : cases) {
    game.Start("arena");
    const Hull& turret = Target({0, 0, 1500}, eParty::enemy, eHull::ship_system);
    const AIPilot& pilot = *Spawn(ship, {}, eParty::friend_).Get<AIPilot>();
    game.StepSeconds(7.1);
    EXPECT_EQ(pilot.target == &turret, attacks) << engine::NameOf(ship);
  }
}

// Both parties get the same hit at 10 points. The friend is taken out of the scene with his points
// untouched, so the hit that sends him home costs him nothing, while the enemy stays and drops to
// 5.
TEST_F(Pilots, AFriendThatIsNearlyLostFliesHomeAndAnEnemyStays) {
  for (const eParty party : {eParty::friend_, eParty::enemy}) {
    SceneObject& ship = Spawn(eShip::CI_fighter, {}, party);
    game.Step(2);
    ship.Get<Hull>()->SetHP(10);
    ship.Get<Hull>()->Hit(5);
    game.Step();
    EXPECT_EQ(ship.IsActive(), party == eParty::enemy);
    EXPECT_EQ(ship.Get<Hull>()->HP, party == eParty::enemy ? 5 : 10);
  }
}

TEST_F(Pilots, LetGoOfWhoHasFlownHome) {
  for (const eShip ship : {eShip::CI_fighter, eShip::corvette}) {  // whose turrets have hulls of their own
    game.Start("arena");
    SceneObject& friendly = Spawn(ship, {0, 0, 1000}, eParty::friend_);
    AIPilot& raider = *Spawn(eShip::CI_fighter, {}, eParty::enemy).Get<AIPilot>();
    ASSERT_TRUE(game.StepUntil([&] { return bool(raider.target); }, 8));
    // Flying home makes the ship inactive but does not destroy it, so the raider's reference would
    // not empty by itself.
    friendly.Get<AIPilot>()->FlyHome();
    game.StepSeconds(4.1);  // and does not choose him again
    EXPECT_FALSE(raider.target) << engine::NameOf(ship);
  }
}

TEST_F(Pilots, TurnBackAtTheEdgeOfTheBattle) {
  const SceneObject& ship = Spawn(eShip::CI_fighter, {0, 0, 1900}, eParty::enemy);
  float farthest = 0;
  // The condition records the distance and then yields false through the comma, so the full 90
  // seconds are run. The lower bound below proves that the ship did reach the edge, the upper one
  // that it turned back.
  game.StepUntil([&] { return farthest = std::max(farthest, glm::length(ship.Place().Position())), false; }, 90);
  EXPECT_THAT(farthest, testing::AllOf(testing::Gt(2000), testing::Lt(2500)));
}

TEST_F(Pilots, FightToTheEndOnASlowDeviceToo) {
  for (const int rate : {15, 60}) {
    game.Start("arena");
    for (const float x : {-60.0f, 60.0f}) {
      Spawn(eShip::CIII_fighter, {x, 300, -800}, eParty::friend_);
      Spawn(eShip::CI_fighter, {x, 300, 800}, eParty::enemy, 180);
    }
    // The limit is 300 simulated seconds at either rate: 4500 frames at 15 and 18000 at 60. Frames
    // are driven directly, because their length is what this test varies.
    for (int frame = 0; frame < 300 * rate && HullManager::CountEnemy() > 0; ++frame) engine::App::Frame(1.0 / rate);
    EXPECT_EQ(HullManager::CountEnemy(), 0) << rate;
  }
}

}  // namespace
}  // namespace game
