// An action that this game does not have: a newer one wrote it. The editor keeps it in its place and writes it back as
// it was.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class UnknownAction : public LogicAction, public ILogicNodeSerializable {
  LOGIC_ACTION(UnknownAction, LogicAction)

 public:
  int index = -1;       // of its kind
  int starSystem = -1;  // none
  std::string values;

  void LogicAction_Execute() override {}  // the compiler leaves it out
  std::string Save() const override { return values; }
  void Load(std::string_view save) override { values = save; }
};

}  // namespace game
