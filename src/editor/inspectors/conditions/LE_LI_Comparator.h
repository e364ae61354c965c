// Base of the panels of conditions that compare something in the game with an amount.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/runtime/LogicCondition.h"

namespace game {

class LE_LI_Comparator : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_Comparator, LogicEditorInspector)

 public:
  using LogicEditorInspector::Show;
  LE_LI_Comparator& Show(const LogicConditionPtr& shown);
  void ChangeComparator();
  virtual void Add(int count) = 0;

 protected:
  void FurnishAmount(Area area, const std::vector<int>& steps);
  void ShowAmount(const std::string& text, int count, int most = INT_MAX);

  // For the conditions with two values: what is asked about, and the amount.
  template <class Subject>
  std::pair<Subject, int> Data() const {
    return condition->GetData<Subject, int>(false);
  }
  template <class Subject>
  void SetSubject(const Subject& subject) {
    condition->SetData(subject, Data<Subject>().second);
    Changed();
  }
  template <class Subject>
  void AddToAmount(int count, int most = INT_MAX) {
    const auto [subject, amount] = Data<Subject>();
    condition->SetData(subject, Stepped(amount, count, 0, most));
    Changed();
  }

  LogicConditionPtr condition;

 private:
  ValueRow comparator;
  NumberRows number;
};

}  // namespace game
