// Base of the actions that place something on the star map: a fleet or a station, which others refer to by its id.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"
#include "universe/fleets/Fleet.h"

namespace game {

class SpaceLogicUnit : public LogicAction,
                       public ILogicNodeSerializable,
                       public ILogicIdentifiable,
                       public ILogicLocalizable,
                       public ILogicDockable,
                       public ILogicNationRef {
  LOGIC_ACTION_BASE(SpaceLogicUnit, LogicAction)

 public:
  SavedEnum<eNation> nation = eNation::pirates;
  SavedEnum<eFleetState> state = eFleetState::unknown;
  std::string createAtLocation;
  std::string fleetID;
  std::string fleetName;
  int SystemID = 0;

  virtual FleetPtr CreateFleet() const = 0;  // none without a place
  static bool HasHangar(const std::vector<eShip>& parts);

  void Load(std::string_view save) override;  // the last part of each reader
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
  std::string GetID() const override { return fleetID; }
  void SetID(const std::string& id) override { fleetID = id; }
  std::string GetName() const override { return fleetName; }
  void SetName(const std::string& name) override { fleetName = name; }
  std::string GetPID() const override;
  int GetSystemID() const override { return SystemID; }
  void SetSystemID(int number) override { SystemID = number; }
  std::string GetLocationID() const override { return createAtLocation; }
  std::vector<eNation> GetNationRef() const override { return {nation}; }

 protected:
  // An error line with the characters around the place's id when the default star system has no such place.
  bool HasPlace(const char* before, const char* behind) const;
  void AddToMap() const;
  void CheckTexts(const std::string& unit) const;  // what stands in front of a fault in its name
  void CheckShips(const std::vector<eShip>& ships, const std::string& problem) const;
};

}  // namespace game
