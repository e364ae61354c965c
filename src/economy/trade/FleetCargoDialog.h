// The button in flight that lists what the player's ships carry.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class FleetCargoDialog : public engine::Behaviour {
  BEHAVIOUR(FleetCargoDialog, Behaviour)

 public:
  void Click();
  static std::string GetCargoList();  // a line break before each ware
};

}  // namespace game
