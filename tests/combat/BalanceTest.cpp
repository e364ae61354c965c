// Holds real fights against "assets/balance/README.md". The whole table takes minutes, and is printed on request:
//
//   game_tests --gtest_also_run_disabled_tests --gtest_filter='*Balance*'
#include "OwnProcess.h"
#include "base/Random.h"
#include "combat/Arena.h"
#include "combat/hulls/HullManager.h"
#include "mission/Battlefield.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "state/player/Skills.h"

namespace game {
namespace {

struct Tier {
  int number;
  eShip own;
  eShip firstEnemy;  // of the five fighters of its class
  int level;         // of a player who flies it
  double quickestKill, slowestKill;
};
constexpr Tier kTiers[] = {{1, eShip::P_fighter_A, eShip::CI_interceptor, 1, 3.0, 4.4},
                           {3, eShip::P_fighter_C, eShip::CIII_interceptor, 7, 3.0, 5.2},
                           {5, eShip::P_fighter_E, eShip::CV_interceptor, 13, 3.0, 4.9}};

using Balance = Arena;

TEST_F(Balance, MainGunsKillAFighterOfTheirTierInSeconds) {
  for (const Tier& tier : kTiers) {
    for (int kind = 0; kind < 5; ++kind) {
      game.Start("arena");
      SceneObject& own = Park(tier.own, {0, 500, 0}, eParty::friend_);
      const engine::Ref<Hull> foe = Park(eShip(int(tier.firstEnemy) + kind), {0, 500, 190}, eParty::enemy).Get<Hull>();
      game.StepSeconds(0.3);
      ShipInputInterface& input = *own.Get<ShipInputInterface>();
      input.firePos = foe->Place().Position();
      const double began = engine::Time::Now();
      ASSERT_TRUE(game.StepUntil([&] { return input.firePlasma = true, !foe || !foe->IsAlive(); }, 20));
      const double seconds = engine::Time::Now() - began;
      std::printf("tier %d, kind %d: %.1f s\n", tier.number, kind, seconds);
      EXPECT_GT(seconds, tier.quickestKill * 2 / 3);
      EXPECT_LT(seconds, tier.slowestKill * 4 / 3);
    }
  }
}

// One ship without upgrades, alone against the two fighter groups of a job.
void FightAJob(const Tier& tier, int seed) {
  Battlefield field({tier.own});
  engine::Random::Seed(seed);
  Skills::AddExperience(Skills::GetExperienceForLevel(tier.level));
  int enemies = 0;
  for (const char* group : {"First", "Second"}) {
    const int count = engine::Random::Int(std::clamp(tier.level / 2, 2, 6), std::clamp(tier.level, 4, 13));
    field.AddFleet(group, eNation::pirates, {{ShipsManager::GetRandomFighter(), count}});
    enemies += count;
  }
  field.Start();
  const bool isWon = TestPilot(field.game).Fight(1200);
  std::printf("tier %d, seed %d: %d enemies, %s after %.0f s, %d left, damage %d %%\n", tier.number, seed, enemies,
              isWon                   ? "won"
              : Mission::IsShipLost() ? "lost"
                                      : "open",
              engine::Time::Now(), Mission::GetTargetsCount(), PlayerSquadron::GetMaxDamagePercent());
}

class BalanceOfJobs : public testing::TestWithParam<int> {};

TEST_P(BalanceOfJobs, DISABLED_Table) {
  for (int seed = 1; seed <= 100; ++seed) InOwnProcess([&] { FightAJob(kTiers[GetParam()], seed); });
}
INSTANTIATE_TEST_SUITE_P(Tiers, BalanceOfJobs, testing::Range(0, 3));

// Whatever the enemy is, a pilot who cannot be lost comes to an end with it.
class BalanceOfEnds : public testing::TestWithParam<std::pair<eShip, const char*>> {};

TEST_P(BalanceOfEnds, DISABLED_NoFightIsEndless) {
  const auto [enemy, place] = GetParam();
  Battlefield field({eShip::P_fighter_C}, place);
  field.AddFleet("Foe", eNation::pirates, {{enemy, 1}});
  field.Start();
  Hull& own = *PlayerSquadron::GetPlayerShipHull();
  own.IncreaseMaxHP(100000);
  const bool isWon = TestPilot(field.game).Fight(2400);  // one fighter takes long over a dreadnought
  std::printf("%s at %s: %s after %.0f s, %d hit points lost\n", engine::NameOf(enemy).c_str(), place,
              isWon ? "won" : "open", engine::Time::Now(), own.maxHP - own.HP);
  for (const auto& hull : HullManager::All())
    if (hull && hull->party == eParty::enemy)
      std::printf("  left: %s %d/%d at %.0f %.0f %.0f\n", hull->Object().GetName().c_str(), hull->HP, hull->maxHP,
                  hull->Place().Position().x, hull->Place().Position().y, hull->Place().Position().z);
  EXPECT_TRUE(isWon);
}

std::vector<std::pair<eShip, const char*>> Encounters() {
  using enum eShip;
  std::vector<std::pair<eShip, const char*>> all;
  for (const eShip enemy : {corvette, frigate, destroyer, dreadgnought, carrier, fuelShip, transporter, outpost, depot,
                            alien_corvette, alien_cruiser, A_interceptor, CV_interceptor, P_space_trasporter_C})
    for (const char* place : {"P3_o", "P4_surface", "AF1"}) all.push_back({enemy, place});
  return all;
}
INSTANTIATE_TEST_SUITE_P(Enemies, BalanceOfEnds, testing::ValuesIn(Encounters()));

}  // namespace
}  // namespace game
