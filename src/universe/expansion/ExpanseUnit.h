// One fleet that a nation's growth has made: builds its first modules, then adds more of them cycle by cycle. Outposts
// and depots stay as they are.
#pragma once

#include "base/Xorshift.h"
#include "state/player/Handles.h"
#include "universe/expansion/ExpanseModule.h"

namespace game {

class SectorInfo;

class ExpanseUnit {
 public:
  ExpanseUnit(SectorInfo& sector, FleetPtr fleet, ExpanseModule::UnitType type);
  virtual ~ExpanseUnit() = default;

  static int GetExpanseRatio(const Fleet& fleet);  // how much a fleet counts, 0 to 5

  const ExpanseModule::UnitType type;
  const FleetPtr fleet;
  SectorInfo& sector;
  bool cycleDone = false;

  virtual bool Upgrade() { return false; }  // true when it added something
  virtual int GetExpanseRatio() const { return GetExpanseRatio(*fleet); }
  virtual void Build();

 protected:
  // Numbers that are the same for the same unit in every game.
  engine::Xorshift GetRandom() const;
};

}  // namespace game
