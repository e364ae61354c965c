// Turns the picture with the device.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_AutoRotation1 : public Behaviour {
  BEHAVIOUR(MUI_AutoRotation1, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  bool landscapeRight = true, landscapeLeft = true;
  bool portrait = false, portraitUpsideDown = false;
};

}  // namespace game
