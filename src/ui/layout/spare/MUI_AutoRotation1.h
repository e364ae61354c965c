// Turns the picture with the device, in the ways that are allowed.
#pragma once

#include "device/Orientation.h"
#include "ui/common/Common.h"

namespace game {

class MUI_AutoRotation1 : public Behaviour {
  BEHAVIOUR(MUI_AutoRotation1, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  bool landscapeRight = true, landscapeLeft = true;
  bool portrait = false, portraitUpsideDown = false;

 private:
  void Adjust();

  engine::Orientation::Way orientation = engine::Orientation::Way::unknown;  // of the device, as last seen
};

}  // namespace game
