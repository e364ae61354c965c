// Takes the player from the hangar back into space, once a ship is ready and the player agrees.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class UnockButton : public Behaviour {
  BEHAVIOUR(UnockButton, Behaviour)

 public:
  void Click();
  static std::string GetShipsLowOnFuel();  // their names; "" when there are none

 private:
  Routine Undock();
  void RefuseForFuel(const std::vector<PlayerShipPtr>& ships);
  Routine LendFuel(std::string question);

  bool busy = false;  // the question is open
};

}  // namespace game
