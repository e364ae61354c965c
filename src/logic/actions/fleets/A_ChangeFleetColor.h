// Lets a fleet show the colours of another nation.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

// The nation is kept by fleet id in FleetColor, and A_RestoreFleetColor removes the entry by that
// same id. To change the nation of the fleet itself, A_SetFleetNation is used instead.
class A_ChangeFleetColor : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_ChangeFleetColor, LogicAction)

 public:
  std::string fleetID;
  SavedEnum<eNation> nation = eNation::num;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
