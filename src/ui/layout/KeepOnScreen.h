// Sizes a layer of controls so that all of it stays in sight when the player makes the window narrower.
#pragma once

#include "ui/common/Common.h"

namespace game {

class KeepOnScreen : public Behaviour {
  BEHAVIOUR(KeepOnScreen, Behaviour)

 public:
  void OnCreate() override;
  void OnFrame() override;

 private:
  Vec3 scale{1};
  float builtFor = 1;  // width by height
  int checksum = 0;
};

}  // namespace game
