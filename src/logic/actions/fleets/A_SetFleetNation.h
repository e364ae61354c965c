// Hands a fleet or station over to another nation.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

// Unlike A_ChangeFleetColor, this sets the nation on the fleet itself, so the fleet must exist
// when the action runs. GetNationRef reports the nation that the action refers to, and fleet and
// nation together form its identifying text.
class A_SetFleetNation : public LogicAction,
                         public ILogicNodeSerializable,
                         public ILogicNodeIdentifying,
                         public ILogicNationRef {
  LOGIC_ACTION(A_SetFleetNation, LogicAction)

 public:
  std::string fleetID;
  SavedEnum<eNation> nation = eNation::num;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;
  std::vector<eNation> GetNationRef() const override { return {nation}; }
};

}  // namespace game
