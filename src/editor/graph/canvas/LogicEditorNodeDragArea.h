// The rim of a node, out of which a new edge is dragged: onto another node, or onto an edge to put the node into it.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class LogicEditorNode;

class LogicEditorNodeDragArea : public MUI_Movable {
  BEHAVIOUR(LogicEditorNodeDragArea, MUI_Movable)

 public:
  void Click();  // as on the node itself
  void OnBeginMove() override;
  void OnDrag(Vec2 drag) override;
  void OnLeave() override;

  Ref<LogicEditorNode> node;

 private:
  void DropOn(const SceneObject& target);

  bool dragging = false;
};

}  // namespace game
