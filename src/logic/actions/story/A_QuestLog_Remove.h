// Takes an objective from the player's list.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// Refers to the objective by its ID and not by a pointer, so the same string serves as saved text
// and as identifying text.
class A_QuestLog_Remove : public LogicAction,
                          public ILogicNodeSerializable,
                          public ILogicNodeIdentifying,
                          public ILogicNodePicker {
  LOGIC_ACTION(A_QuestLog_Remove, LogicAction)

 public:
  // Has to equal the ID under which the objective was added, since the quest log is given nothing
  // else.
  std::string ID;  // of its A_QuestLog_Add

  void LogicAction_Execute() override;

  std::string Save() const override { return ID; }
  void Load(std::string_view save) override { ID = save; }
  std::string GetIdentifying() const override { return ID; }
  void SetIdentifying(const std::string& text) override { ID = text; }
  EntityKind GetPickType() const override;
};

}  // namespace game
