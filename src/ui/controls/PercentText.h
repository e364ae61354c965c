// Shows how far a slider is, as a percentage.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Slider;

class PercentText : public Behaviour {
  BEHAVIOUR(PercentText, Behaviour)

 public:
  void OnLateFrame() override;

  Ref<MUI_Slider> slider;

 private:
  int shown = -1;
};

}  // namespace game
