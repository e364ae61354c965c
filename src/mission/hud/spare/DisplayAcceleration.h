// Shows what the tilt sensor reads, in the text beside it: for finding faults on a device.
#pragma once

#include "ui/common/Common.h"

namespace game {

class DisplayAcceleration : public Behaviour {
  BEHAVIOUR(DisplayAcceleration, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

 private:
  Ref<Text3D> tm;
};

}  // namespace game
