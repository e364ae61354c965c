// Keeps an object at its side of the screen, however wide that is: layouts are made for 4:3.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_Anchor : public Behaviour {
  BEHAVIOUR(MUI_setup_Anchor, Behaviour)

 public:
  void OnCreate() override;

  bool hideOnStart = false;
};

}  // namespace game
