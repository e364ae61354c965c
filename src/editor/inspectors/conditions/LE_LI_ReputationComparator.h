// Compares the player's reputation with a nation.
#pragma once

#include "editor/inspectors/conditions/LE_LI_Comparator.h"

namespace game {

// Keeps the nation as the subject of the two-valued data in LE_LI_Comparator, whose helpers do the
// storing.
class LE_LI_ReputationComparator : public LE_LI_Comparator {
  BEHAVIOUR(LE_LI_ReputationComparator, LE_LI_Comparator)

 public:
  void Furnish(const Area& room);
  void ChooseNation();
  void SetNation(eNation chosen) { SetSubject(chosen); }
  // No upper bound is given, so the steps range from 0 to INT_MAX.
  void Add(int count) override { AddToAmount<eNation>(count); }

 private:
  void Repaint() override;

  ValueRow nation;
};

}  // namespace game
