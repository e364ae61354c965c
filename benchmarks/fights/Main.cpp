// Lets the test pilot fight, for the table in assets/balance/README.md. Each takes minutes:
//
//   game_fights jobs   a hundred jobs in each of three tiers
//   game_fights ends   one fight against each kind of enemy in each kind of place; fails when one does not end
#include "ScratchFolder.h"
#include "SucceedsAlone.h"
#include "base/Random.h"
#include "combat/hulls/HullManager.h"
#include "mission/Battlefield.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "scene/Time.h"
#include "state/player/Skills.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

struct Tier {
  int number;
  eShip own;
  int level;  // of a player who flies it
};

// A process for each fight, so that none inherits anything from the one before.
bool FightAlone(const std::function<bool()>& fight) {
  return SucceedsAlone([&] {
    const ScratchFolder folder("game_fights");
    return fight();
  });
}

const char* OutcomeOfFight(bool isWon) {
  if (isWon) return "won";
  return Mission::IsShipLost() ? "lost" : "open";
}

// One ship without upgrades, alone against the two fighter groups of a job. False when the fight does not end.
bool FightAJob(const Tier& tier, int seed) {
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
              OutcomeOfFight(isWon), engine::Time::Now(), Mission::GetTargetsCount(),
              PlayerSquadron::GetMaxDamagePercent());
  return isWon || Mission::IsShipLost();
}

// Whatever the enemy is, a pilot who cannot be lost comes to an end with it.
bool FightToTheEnd(eShip enemy, const char* place) {
  Battlefield field({eShip::P_fighter_C}, place);
  field.AddFleet("Foe", eNation::pirates, {{enemy, 1}});
  field.Start();
  const engine::Ref<Hull> own = PlayerSquadron::GetPlayerShipHull();
  own->IncreaseMaxHP(100000);
  const bool isWon = TestPilot(field.game).Fight(2400);  // one fighter takes long over a dreadnought
  std::printf("%s at %s: %s after %.0f s, %d hit points lost\n", engine::NameOf(enemy).c_str(), place,
              OutcomeOfFight(isWon), engine::Time::Now(), own ? own->maxHP - own->HP : 0);
  for (const auto& hull : HullManager::All()) {
    if (!hull || hull->party != eParty::enemy) continue;
    const Vec3 at = hull->Place().Position();
    std::printf("  left: %s %d/%d at %.0f %.0f %.0f\n", hull->Object().GetName().c_str(), hull->HP, hull->maxHP, at.x,
                at.y, at.z);
  }
  return isWon;
}

bool FightAllJobs() {
  constexpr Tier kTiers[] = {{1, eShip::P_fighter_A, 1}, {3, eShip::P_fighter_C, 7}, {5, eShip::P_fighter_E, 13}};
  bool allEnded = true;
  for (const Tier& tier : kTiers)
    for (int seed = 1; seed <= 100; ++seed) allEnded &= FightAlone([&] { return FightAJob(tier, seed); });
  return allEnded;
}

bool FightAllEnemies() {
  using enum eShip;
  bool allEnded = true;
  for (const eShip enemy : {corvette, frigate, destroyer, dreadgnought, carrier, fuelShip, transporter, outpost, depot,
                            alien_corvette, alien_cruiser, A_interceptor, CV_interceptor, P_space_trasporter_C})
    for (const char* place : {"P3_o", "P4_surface", "AF1"})
      allEnded &= FightAlone([&] { return FightToTheEnd(enemy, place); });
  return allEnded;
}

}  // namespace
}  // namespace game

int main(int count, char** arguments) {
  const std::string_view what = count == 2 ? arguments[1] : "";
  if (what == "jobs") return game::FightAllJobs() ? 0 : 1;
  if (what == "ends") return game::FightAllEnemies() ? 0 : 1;
  std::fputs("game_fights jobs|ends\n", stderr);
  return 2;
}
