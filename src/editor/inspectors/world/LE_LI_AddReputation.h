// The panel that changes what a nation thinks of the player, by -100 to 100.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/world/A_AddReputation.h"

namespace game {

class LE_LI_AddReputation : public LogicEditorInspectorOf<A_AddReputation> {
  BEHAVIOUR(LE_LI_AddReputation, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void ChooseNation();
  void SetNation(eNation chosen);
  void Add(int amount);

 private:
  static constexpr int kMost = 100;

  void Repaint() override;

  ValueRow nation;
  NumberRows count;
};

}  // namespace game
