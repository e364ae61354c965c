// Says in which ways the picture may turn with the device. The screens that the game runs on so far never turn, so
// there is nothing to follow yet.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_AutoRotation1 : public Behaviour {
  BEHAVIOUR(MUI_AutoRotation1, Behaviour)

 public:
  void OnStart() override;

  bool landscapeRight = true, landscapeLeft = true;
  bool portrait = false, portraitUpsideDown = false;
};

}  // namespace game
