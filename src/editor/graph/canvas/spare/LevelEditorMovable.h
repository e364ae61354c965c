// Tells a listener how its object is dragged.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class LevelEditorMovable : public MUI_Movable {
  BEHAVIOUR(LevelEditorMovable, MUI_Movable)

 public:
  void Move() override;

  Callbacks<Vec3, Vec2> OnMove;  // the point of the interface under the pointer, and its movement in pixels
};

}  // namespace game
