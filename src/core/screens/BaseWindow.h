// On each window of the docked base: while it is open, the camera stands still and the menu knows of it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class BaseWindow : public Behaviour {
  BEHAVIOUR(BaseWindow, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;

  bool lockCamera = true;
  bool raisesView = false;  // it covers the lower half of the screen, and the ship is to stay in sight
};

}  // namespace game
