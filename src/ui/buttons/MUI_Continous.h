// A button that clicks in each frame while a finger is on it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Continous : public Behaviour {
  BEHAVIOUR(MUI_Continous, Behaviour)

 public:
  void OnFrame() override;
};

}  // namespace game
