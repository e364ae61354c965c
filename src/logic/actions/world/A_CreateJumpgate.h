// Builds a jump gate at the end of a wormhole, finished or as a building site.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_CreateJumpgate : public LogicAction,
                         public ILogicNodeSerializable,
                         public ILogicIdentifiable,
                         public ILogicLocalizable,
                         public ILogicNationRef,
                         public ILogicMaskType,
                         public ILogicNodeLiveable,
                         public ILogicNodeDisplayName {
  LOGIC_ACTION(A_CreateJumpgate, LogicAction)

 public:
  std::string fleetID;
  std::string createAtLocation;
  int price = 0;     // of a passage
  int percent = 10;  // of its construction
  SavedEnum<eNation> nation = eNation::num;
  int SystemID = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
  std::string GetID() const override { return fleetID; }
  void SetID(const std::string& id) override { fleetID = id; }
  std::string GetPID() const override { return "F"; }  // gates count on with the fleets
  std::string GetName() const override;                // the two star systems that it joins
  void SetName(const std::string&) override {}
  int GetSystemID() const override { return SystemID; }
  void SetSystemID(int number) override { SystemID = number; }
  std::string GetLocationID() const override { return createAtLocation; }
  std::vector<eNation> GetNationRef() const override { return {nation}; }
  LifetimeType GetLifetimeType() const override { return LifetimeType::Lifetime; }
  EntityKind GetMaskType() const override;
  std::vector<std::string> GetDisplayName() const override;
};

}  // namespace game
