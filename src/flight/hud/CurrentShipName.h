// Tells testers the name of the ship that they fly, when the configuration asks for it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CurrentShipName : public Behaviour {
  BEHAVIOUR(CurrentShipName, Behaviour)

 public:
  void OnCreate() override;
  void OnFrame() override;

 private:
  Ref<Text3D> tm;
  double time = 0;  // of the next look
};

}  // namespace game
