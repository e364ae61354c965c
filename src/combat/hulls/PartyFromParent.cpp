/*
 * Waits three frames after the start, then climbs through the ancestors and copies the party of a
 * hull found there to this object's own.
 */
#include "combat/hulls/PartyFromParent.h"

#include "combat/hulls/Hull.h"

namespace game {

BEHAVIOUR_TABLE(PartyFromParent) {
  table.Fields<&PartyFromParent::addToRadar>();
}

engine::Routine PartyFromParent::TakeSide() {
  const engine::Ref<Hull> hull = Object().Get<Hull>();
  co_await engine::Frames(3);
  for (const engine::SceneObject* above = Object().Parent(); hull && above; above = above->Parent()) {
    const Hull* carrier = above->Get<Hull>();
    if (!carrier) continue;
    hull->party = carrier->party;
    // Comes after the party is set, because AddToRadar reads it.
    if (addToRadar) hull->AddToRadar();
  }
}

}  // namespace game
