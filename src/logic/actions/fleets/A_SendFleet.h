// Orders a fleet to fly to another one.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

// Both ids identify the action, so its identifying text has two parts, as in "a:b". Whoever sets
// that text has to supply the pair in this order.
class A_SendFleet : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_SendFleet, LogicAction)

 public:
  std::string fleetID;
  std::string targetFleetID;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;
};

}  // namespace game
