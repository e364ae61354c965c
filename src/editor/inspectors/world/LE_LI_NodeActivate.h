// The panel that says whether a node is switched on or off. Which node it is follows from the edge on the canvas.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/story/A_Node_Activate.h"

namespace game {

class LE_LI_NodeActivate : public LogicEditorInspectorOf<A_Node_Activate> {
  BEHAVIOUR(LE_LI_NodeActivate, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void StateChanged(bool state);

 private:
  void Repaint() override;

  SwitchRow setTo;
};

}  // namespace game
