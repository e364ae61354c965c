// A strip in three parts: its caps at the top and bottom keep their texture's proportions.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_SliceSides_Vertical : public Behaviour {
  BEHAVIOUR(MUI_setup_SliceSides_Vertical, Behaviour)

 public:
  void Calculate();
  void OnStart() override { Calculate(); }

  float margin = 0.2f;  // a cap's part of the texture's height
};

}  // namespace game
