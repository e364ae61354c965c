// A space station that a nation builds from modules of one style.
#pragma once

#include "universe/expansion/ExpanseUnit.h"

namespace game {

class SpaceExpanseUnit : public ExpanseUnit {
 public:
  SpaceExpanseUnit(SectorInfo& sector, FleetPtr fleet);

  bool Upgrade() override;
  void Build() override;

 private:
  int partsOffset = 0;  // id of the builder in the station's style
};

}  // namespace game
