// A step of the running campaign: once its conditions hold, its actions run, and it is done until something activates
// it again.
#pragma once

#include <string>
#include <vector>

#include "logic/runtime/LogicCondition.h"
#include "state/player/Handles.h"

namespace game {

class LogicNode {
 public:
  std::string name;  // "A12", "C3" or "Nations"
  int id = 0;
  int mark = 0;  // changes with the kinds of elements that the story's file holds up to this one
  bool isActive = false;
  bool disabled = false;          // only a forced activation wakes it
  bool allConditionsTrue = true;  // false: any one will do
  std::vector<LogicConditionPtr> conditions;
  std::vector<LogicActionPtr> actions;

  void StepLogic();
  void Activate();              // whatever switched it off before
  bool WaitsForAnswer() const;  // one of its questions is open
  void TestLogic() const;
  void UpdateName() { name = "Quest " + std::to_string(id); }

 private:
  bool DoConditionsHold() const;

  double lastExecutionTime = 0;  // against endless loops
  int executionProtectorCount = 0;
};

}  // namespace game
