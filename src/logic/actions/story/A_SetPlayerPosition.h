// Puts the player where a fleet is.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_SetPlayerPosition : public LogicAction,
                            public ILogicNodeSerializable,
                            public ILogicNodeIdentifying,
                            public ILogicNodePicker,
                            public ILogicNodeGroupPicker {
  LOGIC_ACTION(A_SetPlayerPosition, LogicAction)

 public:
  std::string fleetID;
  // If it names no known system, the action does nothing. If it differs from the player's current
  // system, an active job is dropped before the move.
  std::string starSystemID;  // where that fleet is

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  // Changes the fleet alone; on an editor node, Save takes the system from the fleet itself.
  void SetIdentifying(const std::string& text) override { fleetID = text; }
  EntityKind GetPickType() const override;
  std::vector<EntityKind> GetGroupTypes() const override;

 private:
  static void DropJob();
};

}  // namespace game
