// Switches a node of the story on or off.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class A_Node_Activate : public LogicAction, public ILogicNodeSerializable {
  LOGIC_ACTION(A_Node_Activate, LogicAction)

 public:
  static constexpr int kNone = -1;

  int id = 0;
  bool setTo = true;
  bool force = false;  // off means disabled then, and on wakes a disabled node

  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;
  static void CheckNode(int id);

  std::string Save() const override;
  void Load(std::string_view save) override;
  void LinkDataViaConnections();  // takes its target from its edge on the editor's canvas; 0 without one
};

}  // namespace game
