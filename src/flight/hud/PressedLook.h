// Lights up a button of the flight while it clicks. These click by themselves, and never hear "Down" or "Up".
#pragma once

#include "ui/common/Common.h"

namespace game {

class PressedLook : public Behaviour {
  BEHAVIOUR(PressedLook, Behaviour)

 public:
  void Click();
  void OnLateFrame() override;

  Ref<Renderer> face;
  MaterialPtr normal, pressed;

 private:
  double until = 0;  // on the clock that no pause stops
};

}  // namespace game
