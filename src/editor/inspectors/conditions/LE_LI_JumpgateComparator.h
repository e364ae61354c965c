// The two panels that compare how far the building of a jump gate is: in percent, or in parts delivered.
#pragma once

#include "editor/inspectors/conditions/LE_LI_Comparator.h"

namespace game {

class LE_LI_JumpgateComparator : public LE_LI_Comparator {
  BEHAVIOUR(LE_LI_JumpgateComparator, LE_LI_Comparator)

 public:
  void Furnish(const Area& room);
  void ChooseJumpgate();
  void SetJumpgate(const std::string& id) { SetSubject(id); }
  void Add(int count) override { AddToAmount<std::string>(count, Most()); }

 private:
  void Repaint() override;
  virtual bool IsPercent() const = 0;
  int Most() const { return IsPercent() ? 100 : INT_MAX; }

  ValueRow gate;
};

class LE_LI_JumpgateProgressComparator : public LE_LI_JumpgateComparator {
  BEHAVIOUR(LE_LI_JumpgateProgressComparator, LE_LI_JumpgateComparator)
  bool IsPercent() const override { return true; }
};

class LE_LI_JumpgatePartsComparator : public LE_LI_JumpgateComparator {
  BEHAVIOUR(LE_LI_JumpgatePartsComparator, LE_LI_JumpgateComparator)
  bool IsPercent() const override { return false; }
};

}  // namespace game
