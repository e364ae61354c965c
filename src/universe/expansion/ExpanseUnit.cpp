/*
 * Holds what the units of a sector share: their weight, their repeatable random numbers and the
 * first module of outposts and depots.
 */
#include "universe/expansion/ExpanseUnit.h"

#include "universe/expansion/NationExpanse.h"
#include "universe/fleets/Fleet.h"

namespace game {

ExpanseUnit::ExpanseUnit(SectorInfo& sector, FleetPtr fleet, ExpanseModule::UnitType type)
    : type(type), fleet(std::move(fleet)), sector(sector) {}

int ExpanseUnit::GetExpanseRatio(const Fleet& fleet) {
  // A fleet of 7 counts 3; from 10 ships on it stays at 5.
  return std::min(5, fleet.GetSize() / 2);
}

engine::Xorshift ExpanseUnit::GetRandom() const {
  // Multiplied as unsigned, so a large product wraps instead of overflowing.
  return sector.nation.GetRandom(sector, int(uint32_t(sector.units.size()) * 7429997u));
}

void ExpanseUnit::Build() {
  // Any type but Outpost is counted and built as a depot here.
  const bool isOutpost = type == ExpanseModule::UnitType::Outpost;
  ++(isOutpost ? sector.totalOutposts : sector.totalDepots);
  ++(isOutpost ? sector.selfOutposts : sector.selfDepots);
  fleet->AddShips(isOutpost ? eShip::outpost : eShip::depot, 1, GetRandom().Int(1, 10000));
}

}  // namespace game
