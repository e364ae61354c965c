// One entry of the ship catalogue: an id and its template.
#pragma once

#include "scene/Behaviour.h"
#include "universe/ships/eShip.h"

namespace game {

class ShipPair : public engine::Behaviour {
  BEHAVIOUR(ShipPair, Behaviour)

 public:
  // Built when first asked for: most of the catalogue is never needed in one game.
  engine::SceneObject* GetPrefab();
  const std::string& GetPrefabName() const { return engine::NameOf(shipID); }

  eShip shipID = eShip::num;

 private:
  engine::Ref<engine::SceneObject> prefab;
};

}  // namespace game
