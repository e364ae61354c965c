/*
 * Stores a shop as its owner's id followed by the warehouse's text.
 */
#include "economy/trade/Shop.h"

#include "state/saves/SaveFields.h"

namespace game {

Shop::Shop(const std::string& id, bool fromLoad) {
  if (fromLoad) {
    LoadFromString(id);
  } else {
    fleetIDorMaxCapacity = id;
  }
}

std::string Shop::GetSaveString() const {
  return fleetIDorMaxCapacity + "@" + warehouse.GetSaveString();
}

void Shop::LoadFromString(std::string_view s) {
  fleetIDorMaxCapacity = SaveFields(s, '@').Text(0);
  // Field 0 is the id, so the wares start at field 1.
  warehouse.LoadFromString(s, 1);
}

}  // namespace game
