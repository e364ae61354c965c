/*
 * Multiplies the hit points of all hulls on and below this object, once, when the friendly side is
 * set.
 */
#include "combat/hulls/Ward.h"

#include "combat/hulls/Hull.h"

namespace game {

BEHAVIOUR_TABLE(Ward) {
  table.Fields<&Ward::strength>();
  table.Operation<&Ward::SetParty>("SetParty");
}

void Ward::SetParty(eParty party) {
  if (party != eParty::friend_ || std::exchange(isStrong_, true)) return;
  // With strength 3, a hull of 100 gains 200 and has 300.
  for (Hull* hull : Object().GetAllBelow<Hull>(engine::Search::all)) hull->IncreaseMaxHP(hull->maxHP * (strength - 1));
}

}  // namespace game
