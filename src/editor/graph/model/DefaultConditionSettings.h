// What a new condition asks before its author has said anything.
#pragma once

namespace game {

class LogicCondition;

class DefaultConditionSettings {
 public:
  static void Apply(LogicCondition& condition);
};

}  // namespace game
