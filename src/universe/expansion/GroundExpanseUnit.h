// A mining colony that a nation builds on the ground: mines first, then refineries.
#pragma once

#include "universe/expansion/ExpanseUnit.h"

namespace game {

class GroundExpanseUnit : public ExpanseUnit {
 public:
  GroundExpanseUnit(SectorInfo& sector, FleetPtr fleet)
      : ExpanseUnit(sector, std::move(fleet), ExpanseModule::UnitType::Mine) {}

  bool Upgrade() override;
  void Build() override;
};

}  // namespace game
