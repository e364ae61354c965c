// How one nation spreads over the galaxy: how eager it is, what it builds and how much of it, and where it is already.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/Curve.h"
#include "base/Xorshift.h"
#include "state/nations/eNation.h"
#include "state/player/Handles.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/expansion/SectorInfo.h"

namespace game {

class NationExpanse {
 public:
  using UnitType = ExpanseModule::UnitType;

  // Those of "balance/economy".
  static std::vector<std::shared_ptr<NationExpanse>> ReadAll();

  eNation nation = eNation::player;
  engine::Curve expanseTendency;  // by the progress towards the next star
  int allowedUnits = 0;           // flags of UnitType
  int maxMines = 5;               // in each star system, like the others
  int maxOutposts = 3;
  int maxDepots = 2;
  int maxStations = 2;
  std::vector<std::unique_ptr<SectorInfo>> sectors;

  void Initialize();
  bool Allows(UnitType type) const { return (allowedUnits & int(type)) != 0; }
  bool IsReadyForExpanseFrom(const SectorInfo* info, bool settleIfNoAction) const;
  SectorInfo* GetSectorInfo(std::string_view ssID) const;
  bool IsInSector(std::string_view ssID) const { return GetSectorInfo(ssID) != nullptr; }
  SectorInfo& GetOrCreateSector(const StarSystemPtr& ss);
  ExpanseUnit& SettleIn(const StarSystemPtr& ss, const SpaceLocation& loc, UnitType type);
  engine::Xorshift GetRandom(const SectorInfo& sector, int offset) const;

 private:
  int ratioBeforeNewExpanse = 20;
};

}  // namespace game
