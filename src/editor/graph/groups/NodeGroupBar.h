// The title bar of a group, by which it is dragged.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class NodeGroup;

class NodeGroupBar : public MUI_Movable {
  BEHAVIOUR(NodeGroupBar, MUI_Movable)

 public:
  static constexpr float height = 0.8f;

  void OnSelect() override;
  void OnBeginMove() override;
  void OnDrag(Vec2 drag) override;
  void OnLeave() override;

  Ref<NodeGroup> group;

 private:
  Vec2 grip{0};  // from the group's middle to where it is held
  bool dragging = false;
};

}  // namespace game
