// Projectiles, cannons and the weapons of ships.
#include "base/Random.h"
#include "combat/Arena.h"
#include "combat/weapons/MissileManager.h"
#include "combat/weapons/spare/ArmyManager.h"
#include "flight/pilot/PlaneCamera.h"

namespace game {
namespace {

using testing::ElementsAre;
using Projectiles = Arena;
using Cannons = Arena;
using Armies = Arena;

// So that these tests hold however it is balanced.
void TuneRedPlasma() {
  // The expected losses further down are computed from these two numbers: 9 is the factor in each
  // bolt's damage, and 1300 enters the closing speed of the head-on test. Both tests that need
  // them call this before they fire.
  Missile* const bolt = Missile::Get(eMissile::redPlasma);
  bolt->damage = 9;
  bolt->speed = 1300;
}

// Much asks only for the number: what recharges, what can be bought, what has a picture.
TEST_F(Projectiles, StandInTheBandOfTheirSort) {
  for (const eMissile type : engine::ValuesOf<eMissile>()) {
    // A type may have no template, and such a type is skipped. What remains is checked against its
    // place in the enum, so a new type must be inserted in the right band and not just appended.
    const Missile* const shot = MissileManager::TemplateOf(type);
    if (!shot) continue;
    const bool isBought = shot->price > 0, isRocket = bool(shot->dummy);
    // The band is half open: the first shell must have a price, while the first type of the
    // computer pilots must have none.
    EXPECT_EQ(isBought, type >= kFirstShell && type < kFirstOfComputerPilots) << engine::NameOf(type);
    // One type above the first rocket has no dummy, and it is named here as the exception.
    EXPECT_EQ(isRocket, type >= kFirstRocket && type != eMissile::AI_rocket_Alien) << engine::NameOf(type);
  }
}

// Losses are rounded up: 22.5 becomes 23, 4.5 becomes 5 and 26.4 becomes 27. More barrels weaken
// each one: three count 0.8 each, and from four on it is 0.7, so nine give 11 x 9 x 0.7 = 69.3,
// which costs 70.
TEST_F(Projectiles, DamageGoesByBarrelsAndForBoltsByDistance) {
  TuneRedPlasma();
  const struct {
    eMissile type;
    int barrels;
    float way;
    int lost;
  } cases[] = {{eMissile::redPlasma, 1, 65, 23},  // 9 x 2.5
               {eMissile::redPlasma, 1, 400, 5},  // 9 x 0.5
               {eMissile::gun_1, 3, 700, 27},     // 11 x 3 x 0.8
               {eMissile::gun_1, 9, 100, 70},     // as much for each as with four
               {eMissile::gun_1, 1, 900, 0}};     // out of range
  for (const auto& [type, barrels, way, lost] : cases) {
    // The centre of the hull stands 5 beyond the distance that is meant, the same 5 that the
    // head-on test takes off its start.
    Hull& target = Target({0, 0, way + 5});
    engine::Random::Script({0});
    Fire(type, barrels);
    game.StepSeconds(1);
    EXPECT_EQ(Lost(target), lost) << engine::NameOf(type) << " at " << way;
    // Without this the hull of the first case, at 70, would stand in the way of the next shot,
    // which is meant for one at 405.
    SceneObject::DestroyNow(&target.Object());
  }
}

TEST_F(Projectiles, AShipThatComesHeadOnIsHitAlikeAtEveryFrameRate) {
  TuneRedPlasma();
  for (const int rate : {15, 24, 60}) {
    // Thirty starts, from 200 to 287, shift the meeting point within a frame. At 15 frames a bolt
    // covers about 87 units in one step, so a test of positions alone could jump over the hull.
    for (float start = 200; start < 290; start += 3) {
      Hull& target = Target({0, 0, start});
      // Even from the nearest start the bolt flies about 177 units before it meets the target, so
      // it has to pass this friend at 165 first.
      Hull& friendInTheWay = Target({0, 0, 165}, eParty::friend_);
      Fire(eMissile::redPlasma, 4);
      while (InFlight(eMissile::redPlasma) > 0) {
        target.Place().Move({0, 0, -130.0f / float(rate)});
        engine::App::Frame(1.0 / rate);
      }
      // Both move, so their speeds add up. From 200 the flight takes 195 / 1430 = 0.136 seconds.
      const float secondsOfFlight = (start - 5) / (1300 + 130);
      // Four barrels at 0.7 make the 2.8. The bolt fades with time: after 0.136 seconds the last
      // factor is 1.64, which gives about 41. From 287 it is still 1.03, above the 0.5 that a
      // distant bolt keeps, so the straight line holds for all starts. The tolerance of 3 covers
      // rounding and the length of a frame.
      EXPECT_NEAR(Lost(target), 9 * 2.8f * (3 - 10 * secondsOfFlight), 3) << rate << " frames, from " << start;
      EXPECT_EQ(Lost(friendInTheWay), 0);
      for (Hull* hull : {&target, &friendInTheWay}) SceneObject::DestroyNow(&hull->Object());
    }
  }
}

TEST_F(Projectiles, ShieldsStopWhatDamagesThemAndLetTheirOwnSidePass) {
  // The shooter's own ship stands at 50, right in the line to the enemy at 400, so both shots must
  // get through its shield.
  SceneObject& own = Park(eShip::P_fighter_A, {0, 0, 50}, eParty::friend_);
  SceneObject& foe = Park(eShip::CV_gunboat, {0, 0, 400}, eParty::enemy);
  TakeOver(own);
  game.Step(5);
  const auto& shield = *foe.Get<EnergyShieldGenerator>();
  Fire(eMissile::ion, 1, &own);
  Fire(eMissile::rail_3, 1, &own);
  game.StepSeconds(0.5);
  EXPECT_EQ(shield.maxCapacity - shield.capacity, 5);  // half the ion's shield damage, for the player too
  // The rail shot reaches the hull behind the shield and loses the armour's share of its 27. The
  // ion shot adds nothing here.
  EXPECT_EQ(Lost(*foe.Get<Hull>()), 27 - foe.Get<Hull>()->armor);
  EXPECT_EQ(own.Get<EnergyShieldGenerator>()->GetPercentF(), 1);
}

TEST_F(Projectiles, AGuidedMissileHitsNothingButItsTarget) {
  // The first hull stands straight ahead, the target well aside, so the missile has to leave the
  // line on which it would meet the wrong one.
  Hull &between = Target({0, 0, 30}), &target = Target({150, 40, 500});
  Fire(eMissile::med_missile, 1, nullptr, &target.Object());
  game.StepSeconds(3);
  EXPECT_EQ(Lost(between), 0);
  EXPECT_EQ(Lost(target), 70);
}

TEST_F(Projectiles, FlakBurstsAheadOfItsTargetWhateverTheArmour) {
  Hull& target = Target({0, 0, 200});
  target.armor = 50;
  // Set before the shot is fired, as with the bolt's values above.
  Missile::Get(eMissile::med_missile)->flak = true;
  Fire(eMissile::med_missile, 1, nullptr, &target.Object());
  target.Place().SetEuler({0, 90, 0});
  game.StepSeconds(3);
  // The same missile costs 70 when it hits, as the test above shows. A burst costs 1, even against
  // an armour of 50.
  EXPECT_EQ(Lost(target), 1);
}

TEST_F(Projectiles, AClusterSplitsIntoMissilesThatSpreadOverTheEnemies) {
  Hull &left = Target({-150, 0, 900}), &right = Target({150, 0, 900});
  Fire(eMissile::med_missile_cluster);
  game.StepSeconds(1.1);
  EXPECT_EQ(InFlight(eMissile::med_missile_cluster), 0);
  EXPECT_EQ(InFlight(eMissile::small_missile_auto_aim), 5);
  game.StepSeconds(4);
  // Five missiles on two hulls cannot be shared evenly. One hull takes two hits of 18 and the
  // other three, and which is which does not matter.
  EXPECT_THAT((std::array{Lost(left), Lost(right)}), testing::UnorderedElementsAre(2 * 18, 3 * 18));
}

TEST_F(Projectiles, ThePoolHasEveryTypeReusesThemAndIsLimited) {
  for (const eMissile type : engine::ValuesOf<eMissile>()) {
    const bool real = type != eMissile::none && type != eMissile::num;
    // This has to be an ASSERT, because the lines below follow the pointer.
    ASSERT_EQ(Missile::Get(type) != nullptr, real) << engine::NameOf(type);
    if (real) {
      EXPECT_TRUE(Missile::Get(type)->Object().GetBelow<engine::Renderer>(engine::Search::all));
      EXPECT_THAT(Missile::Get(type)->GetShortName(), testing::Not(testing::HasSubstr("tMissile")));
    }
  }
  EXPECT_EQ(Missile::GetMissilesByGroup(eMissileGroup::railgun).size(), 3u);
  // More shots than the limit allows: the surplus is dropped, and the last line of the test makes
  // sure that this is not reported as an error.
  for (int i = 0; i < 300; ++i) Fire(eMissile::plasma);
  EXPECT_EQ(InFlight(eMissile::plasma), MissileManager::kMostMissiles);
  game.StepSeconds(1);
  Fire(eMissile::plasma);
  Fire(eMissile::torpedo);
  // The sum is exactly 2 only if the whole first salvo has left the flight by now and the limit no
  // longer holds back new shots.
  EXPECT_EQ(InFlight(eMissile::plasma) + InFlight(eMissile::torpedo), 2);
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(Cannons, AnEnergyWeaponOverheatsAndCoolsOnlyAtRest) {
  SceneObject& ship = Park(eShip::P_fighter_A, {}, eParty::friend_);
  const Cannon& plasma = *ship.Get<Weapons>()->GetCannon(0);
  ShipInputInterface& input = *ship.Get<ShipInputInterface>();
  EXPECT_EQ(plasma.maxAmmo, 50);
  const double began = engine::Time::Now();
  // A request lasts for one step, so the condition sets it anew each time before it looks at the
  // temperature.
  ASSERT_TRUE(game.StepUntil([&] { return input.firePlasma = true, plasma.GetTemperature() >= 1; }));
  EXPECT_NEAR(engine::Time::Now() - began, 5.3, 0.3);
  game.StepSeconds(9.5);
  // After 9.5 seconds of rest the magazine is still not full, and 1.2 seconds later it is. The two
  // checks enclose the time of cooling.
  EXPECT_LT(plasma.ammo, 50);
  game.StepSeconds(1.2);
  EXPECT_EQ(plasma.ammo, 50);
}

TEST_F(Cannons, RequestsFireTheFrontOrTheBackGroupAndNothingFarFromTheCamera) {
  SceneObject& ship = Park(eShip::P_bomber_A, {}, eParty::friend_);
  const Weapons& weapons = *ship.Get<Weapons>();
  ShipInputInterface& input = *ship.Get<ShipInputInterface>();
  // A temperature above zero is the trace that a plasma gun has fired.
  const auto hot = [&weapons](bool back) {
    return weapons.GetFirstCannon(eCannonType::plasmaGun, back)->GetTemperature() > 0;
  };
  game.StepSeconds(1);
  PlaneCamera::t = Target({1600, 0, 0}).Object();
  input.firePlasma = true;
  game.Step();
  // The request is used up although nothing was fired. Otherwise it would go off later, once the
  // camera comes near.
  EXPECT_FALSE(hot(false) || input.firePlasma);

  // Has to be cleared first, or the ship would still count as too far away to shoot.
  PlaneCamera::t = nullptr;
  input.firePlasma = input.fireGun = input.fireBack = true;
  game.Step();
  EXPECT_TRUE(hot(true));
  // With the back requested the front group stays cold, although its triggers are set in the same
  // step.
  EXPECT_FALSE(hot(false) || weapons.NeedReload());
}

TEST_F(Cannons, TheLastVolleyIsNotBilledBeyondTheMagazine) {
  Weapons& weapons = *Park(eShip::P_fighter_A, {}, eParty::friend_).Get<Weapons>();
  Cannon& gun = *weapons.GetFirstCannon(eCannonType::machinegun, false);
  gun.ammo = 1;
  game.StepSeconds(0.3);
  weapons.Shoot(eCannonType::machinegun);
  // A volley takes two rounds, so one round left goes down to -1. What is missing is still capped
  // at a full magazine, and the count that is shown stops at 0.
  EXPECT_EQ(gun.ammo, -1);
  EXPECT_EQ(gun.GetMissingAmmo(), gun.maxAmmo);
  EXPECT_EQ(weapons.GetAmmoCount(false, false), 0);
}

TEST_F(Cannons, RailsShowWhatIsLeftAndEmptyFromTheHighest) {
  Weapons& weapons = *Park(eShip::P_bomber_B, {}, eParty::friend_).Get<Weapons>();
  Cannon& launcher = *weapons.GetFirstCannon(eCannonType::torpedo, false);
  // A rail with a torpedo has one child, an empty one has none. The counts are read after 0.8
  // seconds, so that the rails have caught up with the launcher.
  const auto onRails = [&] {
    game.StepSeconds(0.8);
    std::vector<int> counts;
    for (const SceneObject* rail : launcher.Object().Children()) counts.push_back(rail->ChildCount());
    return counts;
  };
  launcher.SetMissingAmmo(1);
  launcher.SetMissileType(eMissile::torpedo_EMP);
  EXPECT_THAT(onRails(), ElementsAre(1, 1, 1, 0));
  launcher.Shoot({});
  EXPECT_THAT(onRails(), ElementsAre(1, 1, 0, 0));
  EXPECT_EQ(InFlight(eMissile::torpedo_EMP), 1);
}

TEST_F(Cannons, HardPointsAreSavedAndBadEntriesMountNothing) {
  // The first number announces the entries, each closed by @, and -1 stands for an empty mount.
  // The ship has three mounts, so three are written whatever was announced: a surplus is dropped
  // and a gap becomes -1. In the fourth case x and 9 mount nothing, while the last 1 counts even
  // without its closing sign.
  const std::pair<const char*, const char*> cases[] = {{"2@1@-1@", "3@1@-1@-1@"}, {"4@0@4@2@0@", "3@0@4@2@"},
                                                       {"0", "3@-1@-1@-1@"},      {"3@x@9@1", "3@-1@-1@1@"},
                                                       {"99@2@", "3@2@-1@-1@"},   {"@@", "3@-1@-1@-1@"}};
  for (const auto& [read, written] : cases) {
    Weapons& weapons = *Park(eShip::P_gunboat_C, {}, eParty::friend_).Get<Weapons>();
    weapons.LoadHardPointsFromString(read);
    EXPECT_EQ(weapons.GetHardPointsSaveString(), written) << read;
  }
}

TEST_F(Cannons, KeepTheirOrderInFlightAndARemountedOneComesLast) {
  using enum eCannonType;
  Weapons& weapons = *Spawn(eShip::P_fighter_C, {}, eParty::friend_).Get<Weapons>();
  const auto types = [&weapons] {
    std::vector<eCannonType> all;
    for (const auto& cannon : weapons.GetCannonsList()) all.push_back(cannon->cannonType);
    return all;
  };
  game.Step(2);
  weapons.LoadHardPointsFromString("2@2@0@");
  EXPECT_THAT(types(), ElementsAre(plasmaGun, machinegun, railgun, ionCannon));
  // The first mount held the railgun. Its successor does not take over that place in the list but
  // goes to the end, behind the ion cannon.
  weapons.GetFirstHardPoint()->SetActiveCannon(4, &weapons);
  EXPECT_THAT(types(), ElementsAre(plasmaGun, machinegun, ionCannon, rocket_med));
  EXPECT_TRUE(weapons.HasHomingRockets());
}

TEST_F(Armies, HandOutTheUnitsThatANationHas) {
  EXPECT_TRUE(ArmyManager::HasNation(eNation::pirates));
  EXPECT_FALSE(ArmyManager::Has(eNation::pirates, eqType::tank));
  // The pick among the fighters of a nation is random, and the script makes it repeatable.
  engine::Random::Script({1});
  EXPECT_EQ(ArmyManager::Get(eNation::pirates, eqType::fighter), ShipsManager::GetPrefab(eShip::CI_fighter, true));
  EXPECT_EQ(ArmyManager::Get(eNation::pirates, eqType::tank), nullptr);
  // Exactly one entry: asking with Has and HasNation reports nothing, and only the failed Get
  // does.
  EXPECT_THAT(game.Errors(), ElementsAre(testing::HasSubstr("ArmyManager.NotFound pirates tank")));
}

}  // namespace
}  // namespace game
