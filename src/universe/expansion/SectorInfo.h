// A nation's presence in one star system: what it has there, how strong that makes it, and what it may build next.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "state/player/Handles.h"
#include "universe/expansion/ExpanseUnit.h"

namespace game {

class NationExpanse;

class SectorInfo {
 public:
  SectorInfo(NationExpanse& nation, StarSystemPtr starSystem);

  static bool IsSelfFleet(const Fleet& f);  // one that the growth of a nation has made

  NationExpanse& nation;
  const std::string ID;  // the star system's
  const StarSystemPtr ss;
  std::vector<std::unique_ptr<ExpanseUnit>> units;
  int expanseRatio = 0;
  bool cycleDone = false;
  bool anyActionTaken = false;
  // All fleets of the nation by what they are, and those among them that its growth has made.
  int totalMines = 0, totalOutposts = 0, totalDepots = 0, totalStations = 0;
  int selfMines = 0, selfOutposts = 0, selfDepots = 0, selfStations = 0;

  void BeginCycle();
  void GatherSectorData();
  void Clear();
  void Upgrade();
  bool CanBuildMine() const;
  bool CanBuildOutpost() const;
  bool CanBuildDepot() const;
  bool CanBuildStation() const;

 private:
  int GetRatioOf(ExpanseModule::UnitType type) const;
};

}  // namespace game
