// Brings two nations to war, or to peace.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

// The pair of nations is what identifies the action, and the flag is kept only in the saved text.
// The derived kinds add no fields, so all three share one format.
class A_Set_Relation : public LogicAction,
                       public ILogicNodeSerializable,
                       public ILogicNodeIdentifying,
                       public ILogicNationRef {
  LOGIC_ACTION(A_Set_Relation, LogicAction)

 public:
  // While either nation is eNation::num, execution does nothing.
  SavedEnum<eNation> nationA = eNation::num;
  SavedEnum<eNation> nationB = eNation::num;
  // False means neutral, not allied. A new action of the base kind brings war.
  bool enemy = true;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;
  std::vector<eNation> GetNationRef() const override { return {nationA, nationB}; }
};

// The same with the outcome in its name, whatever is stored.
class LogicActionSetFriend : public A_Set_Relation {
  LOGIC_ACTION(LogicActionSetFriend, A_Set_Relation)

 public:
  // The base starts with war, so this kind needs its own start value for actions that are never
  // loaded.
  LogicActionSetFriend() { enemy = false; }
  void Load(std::string_view save) override;
};
class LogicActionSetEnemy : public A_Set_Relation {
  LOGIC_ACTION(LogicActionSetEnemy, A_Set_Relation)

 public:
  // No constructor is needed beside this, as the base already starts with enemy set to true.
  void Load(std::string_view save) override;
};

}  // namespace game
