/*
 * Stages battles and sums each up in an Outcome. A scenario sets up ships, fleets and a random
 * seed and starts the mission. In the flown ones the test pilot fights while a Witness, called at
 * each check for the end, keeps the clock and the state of the shield. In the watched ones the
 * player's hull is made immune, and the game steps until one side is gone or the time is up.
 */
#include "Fights.h"

#include "base/Random.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/HullManager.h"
#include "flight/ship/Masks.h"
#include "flight/ship/PlaneBody.h"
#include "mission/Battlefield.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "state/player/Skills.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using engine::Random;
using engine::Time;

constexpr double kIdleFlight = 120, kLongestFight = 1200, kLongestWatch = 600;

int Count(const std::function<bool(const Hull&)>& counts) {
  int count = 0;
  for (const engine::Ref<Hull>& hull : HullManager::All()) count += hull && hull->IsAlive() && counts(*hull);
  return count;
}

// Ships that aren't active yet don't count, which is why AmongThemselves waits for all four before
// it watches for zero.
int CountAllies() {
  return Count([](const Hull& hull) {
    return hull.party == eParty::friend_ && hull.IsSmallShip() && !hull.isPlayerShip && hull.Object().IsActive();
  });
}

// Null once the ship is gone, by which Job tells that it was lost.
Hull* FindWard() {
  for (const engine::Ref<Hull>& hull : HullManager::All())
    if (hull && hull->IsAlive() && hull->IsCapitalShip() && hull->party == eParty::friend_) return hull.Get();
  return nullptr;
}

int CountModules() {
  return Count([](const Hull& hull) { return hull.party == eParty::friend_ && hull.IsOnGround(); });
}

bool IsAmongEnemies(const PlaneBody& ship) {
  constexpr float kInReach = 400;
  return Count([&ship](const Hull& hull) {
           return hull.party == eParty::enemy &&
                  glm::distance(hull.Place().Position(), ship.Place().Position()) < kInReach;
         }) > 0;
}

// Notes while a fight lasts what is gone at its end. The clock starts when the first enemy is in reach.
class Witness {
 public:
  double Seconds() const { return start_ ? Time::Now() - *start_ : 0; }

  void Look() {
    const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
    if (!ship) return;
    if (!start_ && IsAmongEnemies(*ship)) start_ = Time::Now();
    Hull* const hull = PlayerSquadron::GetPlayerShipHull();
    // Runs once for each new hull, so a change of ship gets its own callback.
    if (hull && hull != watched_) {
      watched_ = hull;
      hull->SetDestroyCallback({&hull->Object(), [this] { SeeTheEnd(); }});
    }
    const auto* const shield = ship->Object().Get<EnergyShieldGenerator>();
    // The clock only rises, so the minimum keeps the first fall. A shield that never falls leaves
    // the 1e9 of a new Outcome.
    if (shield && !shield->IsOn()) shieldLasted_ = std::min(shieldLasted_, Seconds());
  }

  Outcome Judge(bool isWon) const {
    const bool isLost = Mission::IsShipLost();
    // Losing the ship outweighs the win, and its hull then counts as 100 percent lost instead of
    // being asked.
    return {.isWon = isWon && !isLost,
            .isLost = isLost,
            .isRammed = isLost && isRammed_,
            .seconds = Seconds(),
            .shieldLasted = shieldLasted_,
            .hullLost = isLost ? 100 : PlayerSquadron::GetMaxDamagePercent(),
            .modulesLost = modules_ - CountModules(),
            .enemies = enemies_};
  }

 private:
  // Whoever is lost to a collision has something right before the nose.
  void SeeTheEnd() {
    const PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
    engine::RayHit hit;
    const engine::Ray ahead{ship.Place().Position(), ship.Place().Forward()};
    // Looks as far as the ship flies in three frames: at a speed of 100 and 0.02 s a frame, 6
    // units. A hit on the ship itself doesn't count.
    isRammed_ = engine::Physics::Raycast(ahead, ship.speed * 3 * Time::Delta(), Masks::hullGroundLayerMask, hit) &&
                !hit.object->IsWithin(ship.Object());
  }

  std::optional<double> start_;
  engine::Ref<Hull> watched_;
  bool isRammed_ = false;
  double shieldLasted_ = Outcome().shieldLasted;
  // Counted when the Witness is made, so Fly has to let the fleets settle first.
  int enemies_ = Mission::GetTargetsCount(), modules_ = CountModules();
};

Outcome Fly(engine::GameDriver& game, TestPilot::Manner manner, double seconds) {
  game.StepSeconds(1);  // by then the sides are settled
  Witness witness;
  // The ship has to exist as well, since having no targets left would otherwise pass for a win
  // without it.
  const auto isWon = [] { return PlayerSquadron::GetPlaneBody() && Mission::GetTargetsCount() == 0; };
  const auto isOver = [&] {
    witness.Look();
    return isWon() || witness.Seconds() > seconds;
  };
  // The Witness's clock stands at 0 until contact, so this second limit ends a fight in which no
  // enemy ever comes near.
  TestPilot(game, manner).FightUntil(isOver, 2 * seconds);
  return witness.Judge(isWon());
}

// The player flies on and cannot be lost.
void LookOn(Battlefield& field) {
  field.Start();
  PlayerSquadron::GetPlayerShipHull()->immune = true;
}

}  // namespace

Outcome Fights::First(int seed, bool fires) {
  RegisterScenes();
  engine::GameDriver game;
  Player::DeleteAllSaves(false);
  MUI_data::Init();
  Random::Seed(seed);
  game.Start(SceneName::mission);
  game.StepUntil([] { return PlayerSquadron::GetPlaneBody() != nullptr; });
  return Fly(game, {.fires = fires}, fires ? kLongestWatch : kIdleFlight);
}

Outcome Fights::OverLand(int seed) {
  using enum eShip;
  Battlefield field({P_fighter_A}, "P4_surface");
  field.AddFleet("Mine", eNation::concordia,
                 {{station_G_habitat, 1}, {station_G_landing_hangar, 1}, {station_G_mine_metal, 1}});
  field.AddFleet("Raiders", eNation::pirates, {{CI_fighter, 3}});
  field.Start();
  Random::Seed(seed);  // the land around a station is always the same
  return Fly(field.game, {}, kLongestWatch);
}

Outcome Fights::AmongThemselves(eShip kind, int seed) {
  constexpr int kEach = 4;
  Battlefield field;
  Random::Seed(seed);
  field.AddFleet("Allies", eNation::concordia, {{kind, kEach}});
  field.AddFleet("Foes", eNation::pirates, {{kind, kEach}});
  LookOn(field);
  field.game.StepUntil([] { return CountAllies() == kEach; }, 10);
  const double start = Time::Now();
  field.game.StepUntil([] { return CountAllies() == 0 || Mission::GetTargetsCount() == 0; }, kLongestWatch);
  const int left = CountAllies();
  // Running out of time leaves both false. With one ally left of four, alliesLost is 3.
  return {.isWon = Mission::GetTargetsCount() == 0,
          .isLost = left == 0,
          .seconds = Time::Now() - start,
          .enemies = kEach,
          .alliesLost = kEach - left};
}

Outcome Fights::Siege(eShip ward, int seed) {
  Battlefield field;
  Random::Seed(seed);
  field.AddFleet("Ward", eNation::concordia, {{ward, 1}});
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 4}, {eShip::CI_fighter, 3}});
  LookOn(field);
  field.game.StepUntil([] { return FindWard() != nullptr; });
  const engine::Ref<Hull> hull = FindWard();
  field.game.StepSeconds(5);  // its systems add their hit points
  // The mark for the first hit, from which the time to the loss is counted.
  const int whole = hull ? hull->HP : 0;
  field.game.StepUntil([&] { return !hull || hull->HP < whole; }, kLongestWatch);
  const double start = Time::Now();
  const bool isLost = field.game.StepUntil([&] { return !hull || !hull->IsAlive(); }, kLongestWatch);
  // Timing out means that the hull still stands, so its damage can be read.
  return {.isLost = isLost, .seconds = Time::Now() - start, .hullLost = isLost ? 100 : int(hull->GetDamage() * 100)};
}

Outcome Fights::Hunt(eShip own, eShip prey, int seed) {
  Battlefield field({own});
  Random::Seed(seed);
  field.AddFleet("Prey", eNation::pirates, {{prey, 1}});
  field.Start();
  return Fly(field.game, {}, kLongestFight);
}

Outcome Fights::Job(eShip own, int level, std::optional<eShip> ward, int seed) {
  Battlefield field({own});
  Random::Seed(seed);
  Skills::AddExperience(Skills::GetExperienceForLevel(level));
  if (ward) field.AddFleet("Ward", eNation::concordia, {{*ward, 1}});
  for (const char* group : {"First", "Second"}) {
    // At level 1 the bounds are 2 and 4, at level 7 they are 3 and 7, at level 13 they are 6 and
    // 13.
    const int count = Random::Int(std::clamp(level / 2, 2, 6), std::clamp(level, 4, 13));
    field.AddFleet(group, eNation::pirates, {{ShipsManager::GetRandomFighter(), count}});
  }
  field.Start();
  Outcome outcome = Fly(field.game, {}, kLongestFight);
  // 1 if the ward fell, else 0; without a ward it stays 0, and the win stands.
  outcome.alliesLost = ward && !FindWard();
  outcome.isWon &= outcome.alliesLost == 0;
  return outcome;
}

Outcome Fights::Flagship(const std::vector<eShip>& own, int seed) {
  using enum eShip;
  Battlefield field(own);
  field.MoveTo("S4", "D1");
  Random::Seed(seed);
  field.AddFleet("Flagship", eNation::pirates, {{dreadgnought, 1}, {CV_fighter, 8}, {CV_gunboat, 4}});
  field.Start();
  return Fly(field.game, {}, kLongestFight);
}

Outcome Fights::Whatever(eShip enemy, const char* place) {
  Battlefield field({eShip::P_fighter_C}, place);
  field.AddFleet("Foe", eNation::pirates, {{enemy, 1}});
  field.Start();
  PlayerSquadron::GetPlayerShipHull()->IncreaseMaxHP(100000);
  // Fly doubles this for its outer limit: 2400 s after contact, 4800 s in all.
  return Fly(field.game, {}, 2 * kLongestFight);  // one fighter takes long over a dreadnought
}

}  // namespace game
