// Base of the actions that only name a fleet or a station: its id is all that is stored of them.
#pragma once

#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicAction.h"

namespace game {

class ActionOnFleet : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION_BASE(ActionOnFleet, LogicAction)

 public:
  std::string fleetID;

  std::string Save() const override { return fleetID; }
  void Load(std::string_view save) override { ReadField(save, fleetID); }
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
