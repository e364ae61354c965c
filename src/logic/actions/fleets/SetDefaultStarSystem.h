// Says in which star system the following actions create things. The compiler puts it in front of those that name one.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class SetDefaultStarSystem : public LogicAction {
  LOGIC_ACTION(SetDefaultStarSystem, LogicAction)

 public:
  std::string id;

  void LogicAction_Execute() override;
};

}  // namespace game
