// Gives the player credits, or takes them away.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// One number is all this action holds, so its saved text serves as its identifying text as well,
// and setting either one replaces goldAmount.
class A_AddGold : public LogicAction,
                  public ILogicNodeSerializable,
                  public ILogicNodeIdentifying,
                  public ILogicNumberPicker {
  LOGIC_ACTION(A_AddGold, LogicAction)

 public:
  // Below zero credits are taken, which is why AllowNegativeValues lets the number picker accept
  // such amounts.
  int goldAmount = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return Save(); }
  void SetIdentifying(const std::string& text) override { Load(text); }
  std::string GetDesc() const override { return "tEnterGoldAmount"; }
  bool AllowNegativeValues() const override { return true; }
};

}  // namespace game
