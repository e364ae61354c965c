// The paint screen's picture of all hues: a finger picks from it, and goes on picking while it is dragged.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class CustomColorHueSelect : public MUI_Movable {
  BEHAVIOUR(CustomColorHueSelect, MUI_Movable)

 public:
  void OnSelect() override { Move(); }
  void Move() override;
};

}  // namespace game
