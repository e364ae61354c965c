/*
 * Takes stock of one nation's fleets in a star system and decides from that what may be built or
 * upgraded. BeginCycle resets the flags and recounts everything; the CanBuild methods then only
 * read the totals, so they are as fresh as the last count plus what new units have added since.
 * Upgrade gives each unit one turn and records whether anything came of it, which NationExpanse
 * uses when it looks for a reason to spread.
 */
#include "universe/expansion/SectorInfo.h"

#include "universe/expansion/GroundExpanseUnit.h"
#include "universe/expansion/NationExpanse.h"
#include "universe/expansion/SpaceExpanseUnit.h"
#include "universe/fleets/Fleet.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

using UnitType = ExpanseModule::UnitType;

constexpr int kMinesPerOutpost = 3;

}  // namespace

// Members are initialised in the order of their declaration, so ID is copied before starSystem is
// moved from. Declaring ss ahead of ID would make this read a null pointer.
SectorInfo::SectorInfo(NationExpanse& nation, StarSystemPtr starSystem)
    : nation(nation), ID(starSystem->id), ss(std::move(starSystem)) {}

bool SectorInfo::IsSelfFleet(const Fleet& f) {
  return f.id.find(ExpanseModule::IDPrefix) != std::string::npos;
}

void SectorInfo::BeginCycle() {
  cycleDone = false;
  anyActionTaken = false;
  GatherSectorData();
}

// Destroys the units, so a reference that NationExpanse::SettleIn returned must not be kept beyond
// the next count.
void SectorInfo::Clear() {
  expanseRatio = 0;
  totalMines = totalOutposts = totalDepots = totalStations = 0;
  selfMines = selfOutposts = selfDepots = selfStations = 0;
  units.clear();
}

void SectorInfo::GatherSectorData() {
  Clear();
  for (const FleetPtr& fleet : ss->fleets) {
    if (fleet->nation != nation.nation) continue;
    const bool isSelf = IsSelfFleet(*fleet);
    int weight = 1;
    switch (fleet->GetFleetType()) {
      case eFleetType::station_A:
      case eFleetType::station_B:
        weight = 3;
        ++totalStations;
        if (!isSelf) break;
        ++selfStations;
        units.push_back(std::make_unique<SpaceExpanseUnit>(*this, fleet));
        break;
      case eFleetType::station_G:
        ++totalMines;
        if (!isSelf) break;
        ++selfMines;
        units.push_back(std::make_unique<GroundExpanseUnit>(*this, fleet));
        break;
      case eFleetType::outpost:
        weight = 2;
        ++totalOutposts;
        if (!isSelf) break;
        ++selfOutposts;
        units.push_back(std::make_unique<ExpanseUnit>(*this, fleet, UnitType::Outpost));
        break;
      case eFleetType::depot:
        ++totalDepots;
        if (!isSelf) break;
        ++selfDepots;
        units.push_back(std::make_unique<ExpanseUnit>(*this, fleet, UnitType::Depot));
        break;
      case eFleetType::uninspected:
      case eFleetType::fighters:
      case eFleetType::mixed:
      case eFleetType::bigships:
      case eFleetType::carrier:
      case eFleetType::jumpGate:
      case eFleetType::civilShip:
        break;
    }
    // A fleet's own ratio counts by its weight, and the sum after the loop adds a fixed share for
    // each building. A mine with ratio 4 and an outpost with ratio 1 make 4 + 2 * 1 + 1 + 2 = 9.
    // Depots get no fixed share.
    expanseRatio += weight * ExpanseUnit::GetExpanseRatio(*fleet);
  }
  expanseRatio += totalMines + 2 * totalOutposts + 3 * totalStations;
}

int SectorInfo::GetRatioOf(UnitType type) const {
  int ratio = 0;
  for (const auto& unit : units)
    if (unit->type == type) ratio += unit->GetExpanseRatio();
  return ratio;
}

bool SectorInfo::CanBuildOutpost() const {
  if (!nation.Allows(UnitType::Outpost) || totalOutposts >= nation.maxOutposts) return false;
  if (totalOutposts == 0) return true;
  // Whole division: one outpost needs three mines before a second may follow, and two mines still
  // give 0. A nation without mines needs two depots for each outpost instead.
  if (nation.Allows(UnitType::Mine)) return totalMines / kMinesPerOutpost >= totalOutposts;
  return totalDepots >= 2 * totalOutposts;
}

bool SectorInfo::CanBuildMine() const {
  if (!nation.Allows(UnitType::Mine) || totalMines >= nation.maxMines || totalOutposts == 0) return false;
  if (totalMines == 0) return true;
  if (selfMines / kMinesPerOutpost >= totalOutposts) return false;
  // Own mines must average a ratio of 3 before another is added: two of them need 6 together.
  return GetRatioOf(UnitType::Mine) >= 3 * selfMines;
}

bool SectorInfo::CanBuildDepot() const {
  if (!nation.Allows(UnitType::Depot) || totalDepots >= nation.maxDepots || totalOutposts == 0) return false;
  return totalDepots < 2 * totalOutposts;
}

bool SectorInfo::CanBuildStation() const {
  if (!nation.Allows(UnitType::Station) || totalStations >= nation.maxStations) return false;
  if (totalOutposts < 1 || totalMines < 2) return false;
  return GetRatioOf(UnitType::Station) >= 4 * selfStations;
}

void SectorInfo::Upgrade() {
  for (const auto& unit : units) {
    if (unit->cycleDone) continue;
    // Set before the attempt, so that a unit that refuses is not asked again in this cycle.
    unit->cycleDone = true;
    if (!unit->Upgrade()) continue;
    anyActionTaken = true;
    ExpanseModule::NoteChange();
  }
}

}  // namespace game
