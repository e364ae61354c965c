// How a ship is sold: its price, whether it belongs to the premium group, its shadow on the hangar's floor.
#pragma once

#include <memory>

#include "scene/Behaviour.h"

namespace engine {
class Texture;
}

namespace game {

class ShipShopParams : public engine::Behaviour {
  BEHAVIOUR(ShipShopParams, Behaviour)

 public:
  static int ListPriceOf(const engine::SceneObject& ship);

  int price = 1000;
  bool premium = false;
  std::shared_ptr<engine::Texture> shadow;
};

}  // namespace game
