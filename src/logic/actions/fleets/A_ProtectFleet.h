// Asks the player to protect a fleet: battles at its place are lost with it.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_ProtectFleet : public LogicAction,
                       public ILogicNodeSerializable,
                       public ILogicNodeIdentifying,
                       public ILogicNodePicker,
                       public ILogicNodeGroupPicker {
  LOGIC_ACTION(A_ProtectFleet, LogicAction)

 public:
  std::string ID;  // of the fleet

  void LogicAction_Execute() override;

  std::string Save() const override { return ID; }
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return ID; }
  void SetIdentifying(const std::string& text) override { ID = text; }
  EntityKind GetPickType() const override;
  std::vector<EntityKind> GetGroupTypes() const override;
};

}  // namespace game
