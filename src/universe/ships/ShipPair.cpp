/*
 * Finds a ship's template by path on the first request and keeps it; a failed search is repeated
 * next time.
 */
#include "universe/ships/ShipPair.h"

#include "scene/Templates.h"
#include "universe/ships/ShipTemplates.h"

namespace game {

BEHAVIOUR_TABLE(ShipPair) {
  table.Fields<&ShipPair::shipID>();
}

engine::SceneObject* ShipPair::GetPrefab() {
  if (!prefab) prefab = engine::Templates::Find(ShipTemplates::PathOf(shipID));
  return prefab.Get();
}

}  // namespace game
