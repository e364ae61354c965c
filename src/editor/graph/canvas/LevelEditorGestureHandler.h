// Where taps and drags on the nodes of the canvas meet; the controller, the edges and the groups listen here, and are
// told in the order in which they began to. Its creation drops all listeners, so it must come first in the scene.
#pragma once

#include "editor/graph/model/LogicEditorNode.h"

namespace game {

class LevelEditorGestureHandler : public Behaviour {
  BEHAVIOUR(LevelEditorGestureHandler, Behaviour)

 public:
  static void UserSelect(LogicEditorNode& entity);  // does nothing at the end of a drag
  static void UserGrab(LogicEditorNode& entity);    // it moves if this press becomes a drag

  void OnCreate() override;
  void OnLateFrame() override;

  static inline Ref<LogicEditorNode> CurrentNode;     // touched last
  static inline Ref<LogicEditorNode> CurrentMovable;  // being dragged
  static inline Callbacks<LogicEditorNode&> OnSelect;
  static inline Callbacks<IMovable&> OnSelectMovable, OnBeginMove, OnLeaveMovable;
  static inline Callbacks<IMovable&, Vec2> OnMove;  // with the pointer's place in pixels

 private:
  void ForgetReleasedNode();
  void EndMove();

  bool willMove = false;
};

}  // namespace game
