// Opens the panel that edits a node's action or condition. It is never seen itself.
#pragma once

#include "editor/inspectors/framework/LevelEditorInspector.h"

namespace game {

class LogicEditorNode;

class LogicEditorNodeInspector : public LevelEditorInspector {
  BEHAVIOUR(LogicEditorNodeInspector, LevelEditorInspector)

 public:
  using LevelEditorInspector::Show;
  void Show(Passed entity) override;  // a LogicEditorNode
  void Repaint();                     // after the node got another action

 private:
  void DrawAction();
  void DrawCondition();

  Ref<LogicEditorNode> node;
};

}  // namespace game
