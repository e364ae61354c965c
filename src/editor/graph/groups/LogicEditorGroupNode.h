// The node that stands for a collapsed group. It is on the canvas only, and no part of the story.
#pragma once

#include "editor/graph/model/LogicEditorNode.h"

namespace game {

class LogicEditorGroupNode : public LogicEditorNode {
  BEHAVIOUR(LogicEditorGroupNode, LogicEditorNode)

 public:
  static constexpr int kId = -1;

  void OnMove(Vec3 position) override;  // the hidden group goes along
  void OnLeave() override;
  void UpdateIcon() override {}
  void UpdateTitle() override;
};

}  // namespace game
