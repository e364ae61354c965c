// Marks the nodes that nothing leads to, or only a ring of others, those that refer to something which does not exist
// when the story comes to them, and units without a place of their own. Each check walks back through the whole graph,
// so it takes only nodes that are in sight, and few of them in a frame.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LogicEditorNode;

class NodeWarnings : public Behaviour {
  BEHAVIOUR(NodeWarnings, Behaviour)

 public:
  static const char* ReasonFor(const LogicEditorNode& node);  // the key of its text; none while all is well

  void OnCreate() override;
  void OnFrame() override;

 private:
  int version = 0;  // grows with each change of the graph
};

}  // namespace game
