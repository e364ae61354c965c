// Adds to the player's score.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// The amount is the only state. Its identifying text and its display name are both the saved text,
// so a change to that format changes all three.
class A_Add_Score : public LogicAction,
                    public ILogicNodeSerializable,
                    public ILogicNodeIdentifying,
                    public ILogicNumberPicker,
                    public ILogicNodeDisplayName {
  LOGIC_ACTION(A_Add_Score, LogicAction)

 public:
  int amount = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return Save(); }
  // Text typed for the node is parsed just as a saved one is.
  void SetIdentifying(const std::string& text) override { Load(text); }
  std::string GetDesc() const override { return "tEnterScoreAmount"; }
  // A rule for the number picker; LogicAction_Execute passes the amount on without looking at its
  // sign.
  bool AllowNegativeValues() const override { return false; }
  std::vector<std::string> GetDisplayName() const override { return {Save()}; }
};

}  // namespace game
