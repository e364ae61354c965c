// The paint screen's square of shades: a finger picks from it, and goes on picking while it is dragged.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace game {

class CustomColorGradientSelect : public MUI_Movable {
  BEHAVIOUR(CustomColorGradientSelect, MUI_Movable)

 public:
  void OnSelect() override;
  void Move() override;
};

}  // namespace game
