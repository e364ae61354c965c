// Keeps a text as wide as it is high, however its parents are stretched.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_TextScale : public Behaviour {
  BEHAVIOUR(MUI_setup_TextScale, Behaviour)

 public:
  void Calculate();
  void CalculateAuto();  // from a standard size
  void OnStart() override { Calculate(); }
};

}  // namespace game
