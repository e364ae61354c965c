/*
 * Decides whether pirates cut off a flight, and makes the fleet that does it. TryToIntercept rolls
 * against GetInterceptChance; on a hit it sets the flag, puts a hidden fleet into the current
 * system and shortens the time. JumpManager then reads the flag and flies to that fleet instead.
 * The flag outlasts the fight and is cleared by the next flight, which it spares.
 */
#include "universe/travel/Pirates.h"

#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "state/nations/Relations.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using engine::Random;

constexpr int kFewestFleets = 5;  // pirates live from traffic
constexpr int kShortestFlight = 15;

bool OneChanceIn(int number) {
  return Random::Int(0, number) == 0;
}

// Big ships are saved without a count, so each is an entry of its own.
void AddBigShips(Fleet& fleet, eShip ship, int count) {
  for (; count > 0; --count) fleet.AddShips(ship, 1, -1);
}

void AddGang(Fleet& fleet) {
  const int level = Skills::GetLevel();
  QuestHelper::FillRandomFighters(fleet);
  const int shipClass = ShipsManager::GetBaseClass();
  // The upper bound rises with the level: 6 at level 9, and 10 from level 21 on.
  const int count = Random::Int(3, std::min(level / 3 + 3, 10));
  fleet.AddShips(eShip(int(eShip::CI_interceptor) + shipClass), count, -1);
  if (level > 7 && OneChanceIn(3)) QuestHelper::FillRandomFighters(fleet);
  if (level > 5 && OneChanceIn(3)) AddBigShips(fleet, eShip::corvette, Random::Int(1, 3));
  if (level > 10 && OneChanceIn(3)) AddBigShips(fleet, eShip::corvette, 1);
  if (level > 15 && OneChanceIn(4)) AddBigShips(fleet, eShip::frigate, 1);
}

void AddToCurrentSystem(const FleetPtr& fleet) {
  if (const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem()) FleetManager::Add(*ss, fleet);
}

}  // namespace

int Pirates::GetInterceptChance(float slider) {
  if (FleetManager::GetFleetsCountInCurrentSystem() < kFewestFleets) return 0;
  const float slowness = 1 - std::clamp(slider, 0.0f, 1.0f);  // a settings text may hold anything
  // The slider at 0.5 gives 0.5 * 0.5 * 80 = 20 percent. At 0 it would be 80, but the cap moves
  // with the clock between 60 and 84. Stealth is taken off last, and at least 1 percent remains.
  const int chance = std::min(int(slowness * (slowness * 80)), Player::GetTime() % 25 + 60);
  return std::max(1, chance - Skills::GetValue(eSkill::stealth));
}

int Pirates::TryToIntercept(const FleetPtr& fleet, int time) {
  // Set by the last interception or by DontIntercept. This stands before the test of the time, so
  // even a jump of 0 hours uses it up.
  if (intercepted) {
    intercepted = false;
    return time;
  }
  if (time < kShortestFlight || Quest::IsQuestActive()) return time;
  const int chance = GetInterceptChance(MUI_data::GetFloat(eSlider::fuel));
  if (chance < Random::Int(0, 100)) return time;
  if (!Relations::HasEnemy(eNation::player) || !Player::IsCargoShipInFlyingShips()) return time;

  // Three quarters of the way to the target: between 0 and 100 the pirates wait at 75.
  const engine::Vec3 place = (Player::spacePosition + 3.0f * fleet->GetPosition()) / 4.0f;
  intercepted = true;
  pirateFleet = std::make_shared<Fleet>(pirateFleetID, place, eFleetState::hidden);
  pirateFleet->SetNation(Relations::GetRandomEnemyOf(eNation::player));
  AddGang(*pirateFleet);
  AddToCurrentSystem(pirateFleet);
  // Half the hours in whole numbers: 21 become 10.
  return time / 2;
}

// Looks the fleet up by its id and removes it from the world; pirateFleet and the flag stay.
// JumpManager calls this before each roll, so old pirates are gone when new ones come.
void Pirates::ClearPirates() {
  const FleetPtr fleet = FleetManager::GetFleetByID(pirateFleetID);
  if (!fleet) return;
  fleet->Delete();
  FleetManager::Check();
}

void Pirates::Reset() {
  intercepted = false;
  pirateFleet.reset();
}

}  // namespace game
