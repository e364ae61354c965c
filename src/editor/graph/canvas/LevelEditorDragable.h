// Lets the node on its object be dragged.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class LevelEditorDragable : public MUI_Movable {
  BEHAVIOUR(LevelEditorDragable, MUI_Movable)

 public:
  void OnSelect() override;
};

}  // namespace game
