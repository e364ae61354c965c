// One button of the pop-up at a node.
#pragma once

#include "editor/graph/model/LogicEditorManager.h"

namespace game {

class LogicEditorNodePopup : public Behaviour {
  BEHAVIOUR(LogicEditorNodePopup, Behaviour)

 public:
  void Click() { LogicEditorManager::ProcessNodeAction(action); }

  LogicEditorManager::NodeOpenAction action = LogicEditorManager::NodeOpenAction::View;
};

}  // namespace game
