// Holds the guns against "assets/balance/README.md". Whole fights take minutes: benchmarks/fights measures them.
#include "combat/Arena.h"

namespace game {
namespace {

// Bounds are in seconds of game time. The enemies are counted up from the first, so the five of a
// class must follow one another in eShip.
struct Tier {
  int number;
  eShip own;
  eShip firstEnemy;  // of the five fighters of its class
  double quickestKill, slowestKill;
};
constexpr Tier kTiers[] = {{1, eShip::P_fighter_A, eShip::CI_interceptor, 3.2, 4.8},
                           {3, eShip::P_fighter_C, eShip::CIII_interceptor, 2.6, 3.7},
                           {5, eShip::P_fighter_E, eShip::CV_interceptor, 2.1, 3.2}};

using Balance = Arena;

TEST_F(Balance, MainGunsKillAFighterOfTheirTierInSeconds) {
  for (const Tier& tier : kTiers) {
    for (int kind = 0; kind < 5; ++kind) {
      // Starts afresh, so that no ship or shot of the last duel takes part in this one.
      game.Start("arena");
      SceneObject& own = Park(tier.own, {0, 500, 0}, eParty::friend_);
      // A Ref, because the foe may be destroyed during the fight; the test below then finds it
      // null.
      const engine::Ref<Hull> foe = Park(eShip(int(tier.firstEnemy) + kind), {0, 500, 190}, eParty::enemy).Get<Hull>();
      game.StepSeconds(0.3);
      ShipInputInterface& input = *own.Get<ShipInputInterface>();
      input.firePos = foe->Place().Position();
      const double began = engine::Time::Now();
      // The comma sets the trigger again at each check and then asks whether the foe is gone. The
      // duel fails if that takes more than 20 seconds.
      ASSERT_TRUE(game.StepUntil([&] { return input.firePlasma = true, !foe || !foe->IsAlive(); }, 20));
      const double seconds = engine::Time::Now() - began;
      std::printf("tier %d, kind %d: %.1f s\n", tier.number, kind, seconds);
      // A third of leeway either way: the first tier's 3.2 to 4.8 seconds become about 2.1 to 6.4.
      EXPECT_GT(seconds, tier.quickestKill * 2 / 3);
      EXPECT_LT(seconds, tier.slowestKill * 4 / 3);
    }
  }
}

// A bump takes as many hit points as the ship flies fast.
TEST_F(Balance, EveryOwnShipSurvivesABumpAtTopSpeed) {
  // Added to the ship's own speed: one that flies at 100 needs more than 130 hit points.
  constexpr int kSpeedUpgrades = 30;
  for (const ePlayerShip id : engine::ValuesOf<ePlayerShip>()) {
    if (id == ePlayerShip::num) continue;
    const SceneObject& ship = *ShipsManager::GetPrefab(eShip(id), true);
    EXPECT_GT(ship.Get<Hull>()->maxHP, ship.Get<PlaneBody>()->spaceSpeed + kSpeedUpgrades) << engine::NameOf(id);
  }
}

}  // namespace
}  // namespace game
