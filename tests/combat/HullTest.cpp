// Damage, shields, the search for targets, and cargo.
#include "base/Random.h"
#include "combat/Arena.h"
#include "combat/hulls/CargoHold.h"
#include "combat/hulls/DamageMaterial.h"
#include "combat/hulls/HullManager.h"
#include "combat/hulls/RandomTimeHullDestroy.h"
#include "combat/hulls/RelayDamageCatcher.h"
#include "combat/hulls/Ward.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "economy/trade/FleetCargoDialog.h"
#include "economy/trade/SpaceCargo.h"
#include "economy/trade/Ware.h"
#include "graphics/MeshRenderer.h"
#include "mission/control/Mission.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;
using Hulls = Arena;
using Shields = Arena;
using TargetSearch = Arena;
using Cargo = Arena;

// Each row gives one hit to a fresh hull of 10 points with armour 3. A hit of 7 loses 3 to the
// armour and leaves 6, while one of 2, weaker than the armour, still costs a point. Past the
// armour, 0.9 costs nothing but 1.5 costs two points, NAN changes nothing, and a huge value stops
// at a floor of minus a billion, which still fits an int.
TEST_F(Hulls, ArmourLessensHitsButEveryHitCounts) {
  const struct {
    void (Hull::*hit)(float);
    float damage;
    int left;
  } cases[] = {{&Hull::Hit, 7, 6},           {&Hull::Hit, 2, 9},           {&Hull::HitNoArmor, 0.9f, 10},
               {&Hull::HitNoArmor, 1.5f, 8}, {&Hull::HitNoArmor, NAN, 10}, {&Hull::HitNoArmor, 3e38f, -1'000'000'000}};
  for (const auto& [hit, damage, left] : cases) {
    Hull& hull = Target({}, eParty::enemy, eHull::smallShip, 10);
    hull.armor = 3;
    (hull.*hit)(damage);
    EXPECT_EQ(hull.HP, left) << damage;
  }
}

TEST_F(Hulls, IsDestroyedOnceAndLeavesItsWreck) {
  const engine::Ref<Hull> hull = Target({1, 2, 3});
  hull->destroyedObject = SceneObject::CreateInactive("Ruin");
  std::vector<std::string> told;
  hull->SetHitCallback([&told] { told.push_back("hit"); });
  hull->SetDestroyCallback([&told] { told.push_back("first"); });
  // A further destroy callback joins the earlier one instead of replacing it, and they run in the
  // order in which they were set.
  hull->SetDestroyCallback([&told] { told.push_back("second"); });
  hull->Kill();
  // The hull is already dead, so this hit must reach no callback: the single "hit" in the list
  // below comes from Kill.
  hull->Hit(5);
  EXPECT_THAT(told, ElementsAre("hit", "first", "second"));
  // Read before any frame has run, because a dead hull must leave the count at once, while its
  // object has until the next Step to go.
  EXPECT_EQ(HullManager::CountEnemy(), 0);
  game.Step();
  EXPECT_FALSE(hull);
  EXPECT_EQ(SceneObject::FindAll<Hull>().size(), 0u);
  // No Hull is left in the scene by now, so an active top object at the old place has to be the
  // ruin, which began inactive.
  EXPECT_TRUE(std::ranges::any_of(SceneObject::TopObjects(), [](const SceneObject* top) {
    return top->IsActive() && top->Place().Position() == Vec3(1, 2, 3);
  }));
}

TEST_F(Hulls, ABuildingSinksBeforeItGoes) {
  const engine::Ref<Hull> building = Target({});
  building->fallDownBuilding = true;
  building->Object().Add<RandomTimeHullDestroy>();
  // The hull dies first and its object lingers: a second after death it is about 21 below its
  // start, and one second later the Ref is empty.
  ASSERT_TRUE(game.StepUntil([&] { return !building->IsAlive(); }, 5.2));
  game.StepSeconds(1);
  EXPECT_NEAR(building->Place().Position().y, -21, 1);
  game.StepSeconds(1);
  EXPECT_FALSE(building);
}

TEST_F(Hulls, OnlyTheFlownShipOfThePlayerCanBeLost) {
  SceneObject &flown = Park(eShip::P_fighter_A, {}, eParty::friend_),
              &wingman = Park(eShip::P_fighter_A, {50, 0, 0}, eParty::friend_);
  // The order matters: the wingman has been flown and left again by the time both are killed. His
  // hull stops at 1 point, while that of the ship taken over last really dies.
  TakeOver(wingman);
  TakeOver(flown);
  wingman.Get<Hull>()->Kill();
  flown.Get<Hull>()->Kill();
  EXPECT_EQ(wingman.Get<Hull>()->HP, 1);
  EXPECT_FALSE(flown.Get<Hull>()->IsAlive());
}

// The turret's 24 points are added to the 1000 of its ship, hence 1024. A hit of 40 on the turret
// takes those 24 from the ship as well, and the 16 beyond them cost it only 2 more, so 26 are
// lost. The paint then shows 26 / 1024 as its damage.
TEST_F(Hulls, ATurretTakesTheSideOfItsShipAndCountsForIt) {
  Hull& ship = Target({}, eParty::friend_, eHull::capital_ship, 1000);
  ship.Object().Add<RelayDamageCatcher>();
  auto& paint = ship.Object().Add<engine::MeshRenderer>();
  paint.SetMaterial(std::make_shared<engine::Material>("hull"));
  ship.Object().Add<DamageMaterial>();
  Hull& turret = *SceneObject::Copy(*engine::Templates::Find("SYSTEMS/turret_small"), &ship.Object()).Get<Hull>();
  // The turret takes its party and the ship its extra points during the first frames, so neither
  // is read before these have run.
  game.Step(6);
  EXPECT_EQ(turret.party, eParty::friend_);
  EXPECT_EQ(ship.HP, 1024);
  turret.HitNoArmor(24 + 16);
  EXPECT_EQ(Lost(ship), 24 + 2);
  game.StepSeconds(1.1);
  EXPECT_FLOAT_EQ(paint.GetMaterial()->GetFloat("_Damage"), 26.0f / 1024);
}

// Both ships are of the same type and differ in party, so the prey supplies the plain strength to
// compare with and no number of points has to be written here. The check for a strength above 1
// keeps the product from holding trivially.
TEST_F(Hulls, AWardIsAsManyTimesAsStrongWithAllItsSystems) {
  const Hull &ward = *Spawn(eShip::transporter, {0, 500, 0}, eParty::friend_).Get<Hull>(),
             &prey = *Spawn(eShip::transporter, {0, 500, 2000}, eParty::enemy).Get<Hull>();
  game.Step(6);
  const int strength = ward.Object().Get<Ward>()->strength;
  EXPECT_GT(strength, 1);
  EXPECT_EQ(ward.HP, strength * prey.HP);
  EXPECT_EQ(ward.maxHP, ward.HP);
}

TEST_F(Hulls, TestersSpareTheirSideAndCrushTheOther) {
  auto& switches = SceneObject::Create("Tester").Add<TestingHelper>();
  TestingHelper::instance = switches;
  switches.immortal = switches.superStrong = true;
  SceneObject &own = Park(eShip::P_fighter_A, {}, eParty::friend_),
              &foe = Park(eShip::CI_fighter, {50, 0, 0}, eParty::enemy);
  Hull& strong = Target({100, 0, 0});
  game.Step(5);
  // The hit goes to the bubble below the ship, but its effect is read from the generator on the
  // ship itself.
  for (SceneObject* ship : {&own, &foe}) ship->GetBelow<EnergyShield>()->Hit(10, {});
  own.Get<Hull>()->Hit(10);
  strong.Hit(10);
  EXPECT_EQ(own.Get<EnergyShieldGenerator>()->GetPercentF(), 1);
  EXPECT_FALSE(foe.Get<EnergyShieldGenerator>()->IsOn());
  EXPECT_EQ(Lost(*own.Get<Hull>()), 0);
  // A hit of 10 costs 300 points here, thirty times its nominal damage.
  EXPECT_EQ(Lost(strong), 300);
  switches.KillEnemies();
  // Of the three hulls only the player's own side is left.
  EXPECT_EQ(HullManager::Count(), 1);
}

TEST_F(Shields, AbsorbTheEmptyingHitWholeAndReturnAboveHalf) {
  SceneObject& ship = Park(eShip::CI_fighter, {0, 0, 100}, eParty::enemy);
  auto& generator = *ship.Get<EnergyShieldGenerator>();
  // Set before the first frames, so that the generator starts with 150 and the hit of 149 leaves
  // it a single point, which is enough to stay on.
  generator.maxCapacity = 150;
  game.Step(5);
  generator.Hit(149);
  EXPECT_TRUE(generator.IsOn());
  Fire(eMissile::gun_2);
  game.Step(8);
  EXPECT_FALSE(generator.IsOn());
  // That last point stops the entire shot, although the same shot costs an unshielded hull 7
  // points further down. Nothing spills over to the hull.
  EXPECT_EQ(Lost(*ship.Get<Hull>()), 0);

  Fire(eMissile::gun_2);  // the collapsing bubble stops nothing
  game.StepSeconds(1.2);
  EXPECT_EQ(Lost(*ship.Get<Hull>()), 7);
  EXPECT_FALSE(generator.shieldObject->IsActive());
  ASSERT_TRUE(game.StepUntil([&] { return generator.IsOn(); }, 20));
  // The charge grows in steps of 4 from zero, and the shield returns once it exceeds half of 150:
  // 18 * 4 = 72 is still too little, 19 * 4 = 76 is the first value above 75.
  EXPECT_EQ(generator.capacity, 19 * 4);
  EXPECT_TRUE(generator.shieldObject->IsActive());
}

TEST_F(Shields, OneRepairedWhileItCollapsesStopsShotsAgain) {
  SceneObject& ship = Park(eShip::CI_fighter, {0, 0, 100}, eParty::enemy);
  game.Step(5);
  ship.Get<EnergyShieldGenerator>()->Hit(1000);
  // The repair comes in the same frame as the collapse, which is then still under way. The two
  // seconds that follow are longer than a collapse takes, so an ending that was not called off
  // would have removed the bubble before the shot.
  ship.Get<EnergyShieldGenerator>()->RepairShield();
  game.StepSeconds(2);
  Fire(eMissile::gun_2);
  game.Step(8);
  EXPECT_EQ(Lost(*ship.Get<Hull>()), 0);
}

TEST_F(Shields, DoNothingInAnAtmosphereOrWithoutCapacity) {
  Mission::hasAtmosphere = true;
  SceneObject &ship = Park(eShip::CI_fighter, {0, 0, 100}, eParty::enemy),
              &bare = Park(eShip::CI_fighter, {50, 0, 0}, eParty::enemy);
  // Zeroed before the first frame, so this ship gets no bubble at all, whereas the other one
  // merely never charges.
  bare.Get<EnergyShieldGenerator>()->maxCapacity = 0;
  game.StepSeconds(3);
  Fire(eMissile::gun_2);
  game.Step(8);
  EXPECT_EQ(Lost(*ship.Get<Hull>()), 7);
  EXPECT_EQ(ship.Get<EnergyShieldGenerator>()->capacity, 0);
  EXPECT_EQ(bare.GetBelow<EnergyShield>(engine::Search::all), nullptr);
}

// The rock belongs to no party, yet the plain and the air search return it, while the ground
// searches, the one to the front and those for pilots pass it over. The expectations build on each
// other: a change to a hull's place or attackers shifts the later ones.
TEST_F(TargetSearch, EachSearchHasItsOwnKinds) {
  const Hull* me = &Target({}, eParty::friend_);
  Hull& rock = Target({0, 0, 10}, eParty::none);
  Hull& capital = Target({0, 0, 20}, eParty::enemy, eHull::capital_ship);
  Hull& turret = Target({3, 5, 30}, eParty::enemy, eHull::ship_system);
  Hull& fighter = Target({200, 0, 620});
  EXPECT_EQ(HullManager::GetNearestEnemyHull(me), &rock);
  EXPECT_EQ(HullManager::GetNearestEnemyAirHull(me), &rock);
  EXPECT_EQ(HullManager::GetNearestEnemyGroundHull(me), &capital);
  EXPECT_EQ(HullManager::GetEnemyGroundHull(me), &capital);
  EXPECT_EQ(HullManager::GetEnemyHullInFront(me, 100), &capital);
  EXPECT_EQ(HullManager::GetEnemyHullForAI(me, true, false), &fighter);
  EXPECT_EQ(HullManager::GetEnemyHullForAI(me, true, true), &turret);
  // One attacker outweighs distance: the turret is about 31 away and the fighter about 651, but
  // the fighter is now preferred.
  turret.attackersCnt = 1;
  EXPECT_EQ(HullManager::GetEnemyHullForAI(me, true, true), &fighter);
  EXPECT_EQ(HullManager::GetEnemyNearScreenCenter(660, {}, engine::kForward), &fighter);  // the turret from below
  EXPECT_EQ(HullManager::GetEnemyNearScreenCenter(660, {0, 6, 0}, engine::kForward), &turret);
  // The fighter at about 651 is within 660 but not within 600, and the turret at height 5 does not
  // count for an eye at height 0, so nothing is left.
  EXPECT_EQ(HullManager::GetEnemyNearScreenCenter(600, {}, engine::kForward), nullptr);
  EXPECT_EQ(HullManager::GetEnemyHull(nullptr), nullptr);
  // The scene stays the same between these calls, yet the answers alternate, so that successive
  // missiles spread over the targets.
  for (Hull* next : {&rock, &capital, &rock})
    EXPECT_EQ(HullManager::GetNearestEnemyForMissile(me->Object(), eParty::friend_), next);
}

// Five hulls die while the blast is still going through the hulls, so a loop upset by their
// removal would skip some and leave more than three. The source is spared, the hull at half the
// range loses 63 of 64, and the one exactly on the edge loses nothing.
TEST_F(TargetSearch, ABlastHitsEveryHullInRangeOnceWhileOthersDie) {
  Hull& source = Target({});
  for (int i = 0; i < 5; ++i) Target({}, eParty::enemy, eHull::smallShip, 1);
  Hull &half = Target({50, 0, 0}), &edge = Target({100, 0, 0});
  HullManager::HitAllInRange({}, 64, 100, &source);
  EXPECT_EQ(HullManager::Count(), 3);
  EXPECT_THAT((std::array{Lost(source), Lost(half), Lost(edge)}), ElementsAre(0, 63, 0));
}

TEST_F(TargetSearch, TheRegistryIsLimitedAndEmptiesWithTheScene) {
  // The loop includes the limit itself and so adds one hull too many, which must be reported as an
  // error.
  for (int i = 0; i <= HullManager::kMostHulls; ++i) Target({});
  EXPECT_THAT(game.Errors(), testing::Contains(testing::HasSubstr("Too many hulls?")));
  game.Start("arena");
  EXPECT_EQ(HullManager::Count(), 0);
}

// Each Get takes one ware out of space, and eWare::num means that none is left. The scene is
// therefore empty of cargo afterwards, and a second call sees only what was dropped since.
std::vector<eWare> TakeFloatingCargo() {
  std::vector<eWare> wares;
  for (eWare ware; (ware = SpaceCargo::Get()) != eWare::num;) wares.push_back(ware);
  return wares;
}

TEST_F(Cargo, AWreckDropsOneOfEachWareOrElseBasicOnes) {
  Hull &laden = Target({}), &empty = Target({});
  auto& hold = laden.Object().Add<CargoHold>();
  hold.Add(eWare::water, 5);
  hold.Add(eWare::medicines, 1);
  empty.Object().Add<CargoHold>();
  game.Step();
  laden.Kill();
  EXPECT_THAT(TakeFloatingCargo(), UnorderedElementsAre(eWare::water, eWare::medicines));
  empty.Kill();
  // With an empty hold, five to seven wares appear, none of them later in eWare than nuclear_fuel.
  EXPECT_THAT(TakeFloatingCargo(), testing::AllOf(testing::SizeIs(testing::AllOf(testing::Ge(5u), testing::Le(7u))),
                                                  testing::Each(testing::Le(eWare::nuclear_fuel))));
}

TEST_F(Cargo, ThePlayersShipsPickUpUntilTheyAreFull) {
  SceneObject& ship = Park(eShip::P_bomber_A, {}, eParty::friend_);
  TakeOver(ship);
  const auto& foe = Target({0, 0, 900}).Object().Add<CargoHold>();
  const auto& ally = Target({0, 0, 600}, eParty::friend_).Object().Add<CargoHold>();
  EXPECT_EQ(FleetCargoDialog::GetCargoList(), "");
  for (int i = 0; i < 3; ++i) SpaceCargo::Drop(eWare::water);
  game.StepSeconds(4.9);
  // Nothing has been picked up yet. The ship has room for two of the three wares, so one must
  // still float at the end.
  EXPECT_EQ(ship.Get<CargoHold>()->GetFreeSpace(), 2);
  game.StepSeconds(20);
  EXPECT_EQ(foe.Get(eWare::water) + ally.Get(eWare::water), 0);
  EXPECT_THAT(TakeFloatingCargo(), ElementsAre(eWare::water));
  // The hold is already full, but Add does not enforce the limit. In the list a single ware has no
  // number before it, and oxygen precedes water although it came later.
  ship.Get<CargoHold>()->Add(eWare::oxygen, 1);
  EXPECT_EQ(FleetCargoDialog::GetCargoList(),
            "\n" + Ware::GetWareName(eWare::oxygen) + "\n2x " + Ware::GetWareName(eWare::water));
}

}  // namespace
}  // namespace game
