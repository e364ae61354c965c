// One entry of the ship catalogue: an id and its template.
#pragma once

#include "scene/Behaviour.h"
#include "universe/eShip.h"

namespace game {

class ShipPair : public engine::Behaviour {
  BEHAVIOUR(ShipPair, Behaviour)

 public:
  eShip shipID = eShip::num;
  engine::Ref<engine::SceneObject> prefab;
};

}  // namespace game
