// Base of the two actions that build stations from modules.
#pragma once

#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "universe/ships/ShipsManager.h"

namespace game {

class LogicStation : public SpaceLogicUnit {
  LOGIC_ACTION_BASE(LogicStation, SpaceLogicUnit)

 public:
  enum class Type { Space, Ground };

  std::vector<eShip> segments;  // its modules

  virtual Type StationType() const = 0;
  bool IsDockable() const override { return HasHangar(segments); }
  FleetPtr CreateFleet() const override;
  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;
  std::string Save() const override;
  void Load(std::string_view save) override;

  // A station is built in one style: from the modules of one range.
  static ShipsManager::GroupKey GetStationParts(Type type, int style);
  static int GetStationStyleCount(Type type);
  static int GetStationStyle(const LogicStation& station);  // -1 when its first module belongs to none
  static std::string GetStationPartName(int part);
  static std::vector<std::string> GetStationStylePartNames(const LogicStation& station);
};

}  // namespace game
