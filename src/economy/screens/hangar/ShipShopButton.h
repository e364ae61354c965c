// Stands beside the docked screen's button to the ship shop: greyed where no ships are on sale.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ShipShopButton : public engine::Behaviour {
  BEHAVIOUR(ShipShopButton, Behaviour)

 public:
  void OnEnable() override;

  engine::Ref<engine::SceneObject> button;
  engine::Ref<engine::SceneObject> buttonDisabled;
};

}  // namespace game
