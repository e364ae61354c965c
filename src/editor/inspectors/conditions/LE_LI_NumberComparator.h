// Compares the player's credits, or the number of the player's ships.
#pragma once

#include "editor/inspectors/conditions/LE_LI_Comparator.h"

namespace game {

class LE_LI_NumberComparator : public LE_LI_Comparator {
  BEHAVIOUR(LE_LI_NumberComparator, LE_LI_Comparator)

 public:
  void Furnish(const Area& room) { FurnishAmount(Frame(room), BuildPanel::kLargeSteps); }
  using LE_LI_Comparator::Show;
  LE_LI_Comparator& Show(const LogicConditionPtr& shown, const std::string& descKey);  // with a {0} for the amount
  void Add(int count) override;

 private:
  void Repaint() override;

  std::string desc;
};

}  // namespace game
