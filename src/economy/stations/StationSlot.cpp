/*
 * Lists the slot's data fields and tells whether an element brings places of its own.
 */
#include "economy/stations/StationSlot.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(StationSlot) {
  table.Fields<&StationSlot::slotType, &StationSlot::slotSize, &StationSlot::spareRank, &StationSlot::isFilled>();
}

// Looks at direct children only, whatever their type and whether they are filled.
bool StationSlot::HasSlots() const {
  return std::ranges::any_of(Object().Children(), [](const SceneObject* child) { return child->Get<StationSlot>(); });
}

}  // namespace game
