// Hands a text's colour to its material.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_FontColor : public Behaviour {
  BEHAVIOUR(MUI_setup_FontColor, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
