// Changes what a nation thinks of the player.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

class A_AddReputation : public LogicAction,
                        public ILogicNodeSerializable,
                        public ILogicNodeIdentifying,
                        public ILogicNationRef {
  LOGIC_ACTION(A_AddReputation, LogicAction)

 public:
  // As long as this is eNation::num no nation is chosen, and execution does nothing.
  SavedEnum<eNation> nation = eNation::num;
  // Negative amounts lower the reputation. One execution changes it by 100 at most, since the
  // limit is applied there and not when loading.
  int amount = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;
  // The value is returned even while it is eNation::num, so callers must expect that.
  std::vector<eNation> GetNationRef() const override { return {nation}; }
};

}  // namespace game
