/*
 * Turns passing game time into cycles in which the nations claim stars and build in them.
 * Player::timePassed leads to TimePassed, which runs one RunCycle for each full interval: first an
 * attempt to settle a neighbouring star, then building in the sectors a nation has, then a second
 * attempt for those that got nothing done. The state is static and shared by all instances. The
 * sectors are rebuilt by InitWorld when the universe is ready, while the clock, the switch and the
 * closed stars come from the save.
 */
#include "universe/expansion/ExpanseModule.h"

#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/expansion/ExpansePlaces.h"
#include "universe/expansion/NationExpanse.h"
#include "universe/fleets/Fleet.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/galaxy/Universe.h"

namespace game {
namespace {

using UnitLocation = ExpanseModule::UnitLocation;
using UnitType = ExpanseModule::UnitType;

constexpr int kSavedStars = 60;
constexpr int kMost = 1'000'000'000;  // that is believed of a saved number, so that it can still grow

bool BuildUnit(NationExpanse& nation, const StarSystemPtr& star, UnitLocation where, UnitType type) {
  const SpaceLocationPtr place = ExpansePlaces(*star, nation.nation).FindBest(where);
  if (place) nation.SettleIn(star, *place, type);
  return place != nullptr;
}

// An outpost that mines will be built around.
bool BuildMineOutpost(NationExpanse& nation, const StarSystemPtr& star) {
  // Without free ground there is no use for such an outpost, so nothing is built. Otherwise it
  // goes to low orbit of the same planet if there is room, else to the best place in space.
  const ExpansePlaces places(*star, nation.nation);
  const SpaceLocationPtr ground = places.FindBest(UnitLocation::Ground);
  if (!ground) return false;
  SpaceLocationPtr place = places.FindLowOrbitNear(*ground);
  if (!place) place = places.FindBest(UnitLocation::Space);
  if (place) nation.SettleIn(star, *place, UnitType::Outpost);
  return place != nullptr;
}

bool BuildOutpost(NationExpanse& nation, const StarSystemPtr& star) {
  if (nation.Allows(UnitType::Mine)) return BuildMineOutpost(nation, star);
  return BuildUnit(nation, star, UnitLocation::Space, UnitType::Outpost);
}

// Tries at most one building per call. An earlier kind holds back the later ones: while an outpost
// can be built, no mine, depot or station is tried, even if no place is found for the outpost.
void BuildNext(SectorInfo& sector) {
  if (sector.CanBuildOutpost()) {
    BuildOutpost(sector.nation, sector.ss);
  } else if (sector.CanBuildMine()) {
    BuildUnit(sector.nation, sector.ss, UnitLocation::Ground, UnitType::Mine);
  } else if (sector.CanBuildDepot()) {
    BuildUnit(sector.nation, sector.ss, UnitLocation::Space, UnitType::Depot);
  } else if (sector.CanBuildStation()) {
    BuildUnit(sector.nation, sector.ss, UnitLocation::Space, UnitType::Station);
  }
}

}  // namespace

BEHAVIOUR_TABLE(ExpanseModule) {
  table.Fields<&ExpanseModule::_nations>();
}

void ExpanseModule::OnCreate() {
  nations = _nations.empty() ? NationExpanse::ReadAll() : _nations;
  for (const auto& nation : nations) nation->Initialize();
  Universe::onReady.Add(this, &ExpanseModule::OnUniverseReady);
  Player::timePassed.Add(this, &ExpanseModule::OnTimePassed);
}

// Takes back both handlers from OnCreate, so that neither event calls an object that is gone.
void ExpanseModule::OnDestroy() {
  Universe::onReady.Remove(this, &ExpanseModule::OnUniverseReady);
  Player::timePassed.Remove(this, &ExpanseModule::OnTimePassed);
}

// Both are reset together: a totalCycles left over from a longer game would hold back all cycles
// until the new clock had caught up.
void ExpanseModule::Init() {
  Time = 0;
  totalCycles = 0;
}

void ExpanseModule::Reset() {
  Init();
  isEnabled = false;
  blockedStars.Clear();
  nextFleetId = 1;
}

void ExpanseModule::DisableStar(uint8_t starId, bool disable) {
  if (disable) {
    blockedStars.Add(starId);
  } else {
    blockedStars.Remove(starId);
  }
}

bool ExpanseModule::IsBlocked(std::string_view starSystemID) {
  return blockedStars.Contains(SpaceMap::StarIdFromString(starSystemID));
}

// Sectors are in no save: they follow from where the nations' fleets are.
void ExpanseModule::InitWorld() {
  const StarSystemPtr home = SpaceMap::GetCurrentStarSystem();
  for (const auto& nation : nations) {
    nation->sectors.clear();
    // Each nation gets a sector at the current star even without a fleet there, so it has
    // somewhere to spread from.
    if (home) nation->GetOrCreateSector(home);
  }
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList())
    for (const FleetPtr& fleet : ss->fleets)
      if (SectorInfo::IsSelfFleet(*fleet))
        for (const auto& nation : nations)
          if (nation->nation == fleet->nation) nation->GetOrCreateSector(ss);
}

void ExpanseModule::TimePassed(int deltaTime) {
  if (!isEnabled) return;
  // Added in 64 bits and then capped, so the sum cannot overflow an int.
  Time = int(std::min<int64_t>(int64_t(Time) + deltaTime, kMost));
  // At 400 hours, 400 / 168 gives 2 full cycles; if one was counted before, one is due now. The
  // remaining 64 hours stay in Time and count towards the next.
  const int cycles = Time / updateInterval - totalCycles;
  // All due cycles are counted here, even if the loop stops early, so skipped ones are not made up
  // for later.
  totalCycles += std::max(0, cycles);
  // A cycle that changes nothing is followed by others that change nothing.
  for (int i = 0; i < cycles; ++i)
    if (!RunCycle()) break;
}

// BeginCycle has to come first, as the steps after it read what each sector has done in this
// cycle. The result relies on NoteChange being called during the steps.
bool ExpanseModule::RunCycle() {
  hasChanged = false;
  for (const auto& nation : nations)
    for (const auto& sector : nation->sectors)
      if (!IsBlocked(sector->ID)) sector->BeginCycle();
  Settle(false);
  Progress();
  Settle(true);
  return hasChanged;
}

void ExpanseModule::Settle(bool settleIfNoAction) {
  for (const auto& nation : nations) {
    const auto [star, fromSector] = FindNextStar(*nation, settleIfNoAction);
    if (!star) continue;
    if (BuildOutpost(*nation, star)) {
      // Keeps Progress from building in the new sector within the same cycle.
      nation->GetOrCreateSector(star).cycleDone = true;
    } else if (settleIfNoAction && !fromSector->anyActionTaken) {
      nation->GetOrCreateSector(star);
    }
  }
}

void ExpanseModule::Progress() {
  for (const auto& nation : nations) {
    for (size_t i = 0; i < nation->sectors.size(); ++i) {
      SectorInfo& sector = *nation->sectors[i];
      if (sector.cycleDone || IsBlocked(sector.ID)) continue;
      BuildNext(sector);
      sector.Upgrade();
    }
  }
}

// Takes only the first sector that is ready. Its neighbours drop out if the nation has them
// already, if they are closed, or if the wormhole to them has not been jumped; of the others, the
// one that StarSystemComparer puts first is chosen. The star and the sector are either both set or
// both empty.
ExpanseModule::NextStar ExpanseModule::FindNextStar(const NationExpanse& nation, bool settleIfNoAction) {
  const auto ready = std::ranges::find_if(
      nation.sectors, [&](const auto& sector) { return nation.IsReadyForExpanseFrom(sector.get(), settleIfNoAction); });
  if (ready == nation.sectors.end()) return {};
  const SectorInfo& from = **ready;
  std::vector<StarSystemPtr> neighbours;
  SpaceMap::GetNeighbourStars(from.ID, neighbours);
  std::erase_if(neighbours, [&](const StarSystemPtr& star) {
    return nation.IsInSector(star->id) || IsBlocked(star->id) ||
           !JumpedWormholes::Has(SpaceMap::GetWormholeBetween(from.ID, star->id));
  });
  const auto nearest = std::ranges::min_element(neighbours, [](const StarSystemPtr& a, const StarSystemPtr& b) {
    return StarSystemComparer::Compare(*a, *b) < 0;
  });
  return nearest == neighbours.end() ? NextStar{} : NextStar{*nearest, &from};
}

std::string ExpanseModule::GetSaveString() {
  return fmt::format("{}|{}|{}|{}", isEnabled ? 1 : 0, Time, blockedStars.ToString(kSavedStars), nextFleetId);
}

// A text with fewer than two fields changes nothing, and the third and fourth field may be absent,
// which leaves their values as they were.
void ExpanseModule::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  if (fields.Count() < 2) return;
  isEnabled = fields.View(0) != "0";
  Time = fields.Int(1, 0, kMost);
  // Derived from the clock, so cycles from before the save do not run again: 400 hours give 2.
  totalCycles = Time / updateInterval;
  if (fields.Count() > 2) blockedStars.FromString(fields.View(2));
  if (fields.Count() > 3) nextFleetId = fields.Int(3, 1, kMost);
}

}  // namespace game
