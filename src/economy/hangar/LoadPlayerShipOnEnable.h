// On a screen to which one returns from trade or the ship shop: the hangar shows the player's own ship, as it is now.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LoadPlayerShipOnEnable : public engine::Behaviour {
  BEHAVIOUR(LoadPlayerShipOnEnable, Behaviour)

 public:
  void OnEnable() override;
};

}  // namespace game
