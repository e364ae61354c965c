// Passes the buttons of the pad on to the steering, while the player is flying.
#pragma once

#include "flight/pilot/ShipSteeringInterface.h"

namespace game {

class IO_Controller : public engine::Behaviour {
  BEHAVIOUR(IO_Controller, Behaviour)

 public:
  void OnFrame() override;

  bool on = true;
  engine::Ref<ShipSteeringInterface> ssi;
  engine::Ref<engine::SceneObject> ingameUI;

 private:
  bool wasFlying = true;  // in the last frame
};

}  // namespace game
