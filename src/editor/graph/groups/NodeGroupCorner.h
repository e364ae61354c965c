// One of the four handles by which a group is resized.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class NodeGroup;

class NodeGroupCorner : public MUI_Movable {
  BEHAVIOUR(NodeGroupCorner, MUI_Movable)

 public:
  void FitSize(Vec2 delta);  // moves it, as far as the group's least size allows
  void SetPosition(Vec2 pos);

  void OnSelect() override;
  void OnBeginMove() override;
  void OnDrag(Vec2 drag) override;
  void OnLeave() override;

  Ref<NodeGroup> group;
  Vec2 bounds{1, 1};  // its corner: (-1, 1) is the upper left one

 private:
  Vec2 OnCanvas() const;

  Vec2 grip{0};  // from its middle to where it is held
  bool dragging = false;
};

}  // namespace game
