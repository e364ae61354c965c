/*
 * Picks a slot's box by its kind: a front slot's is centred at z = 0.5 * 10 = 5.
 */
#include "scenery/ships/BigShipSlot.h"

namespace game {

BEHAVIOUR_TABLE(BigShipSlot) {
  table.Fields<&BigShipSlot::slotType, &BigShipSlot::damagedWall>();
}

engine::Bounds BigShipSlot::Room() const {
  const auto kind = size_t(slotType);
  return engine::Bounds::Around(offsets[kind] * dimensions[kind], dimensions[kind]);
}

}  // namespace game
