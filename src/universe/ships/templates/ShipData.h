// The values of all ships and weapons, as "balance/ships" and "balance/weapons" list them.
#pragma once

#include <string_view>

#include "data/JsonResource.h"
#include "universe/ships/eShip.h"

namespace game {

class ShipData {
 public:
  static const engine::Json* Ship(eShip ship);                   // none when it is not listed
  static const engine::Json& Candidates(std::string_view kind);  // the weapons that fit a kind of hard point
  static const engine::Json* System(std::string_view element);   // a turret, launcher or engine of big ships
  static const engine::Json& Projectiles();
};

using engine::JsonEnum;

// Whether an entry has an object of that name: the fields of a component that it carries.
inline bool Lists(const engine::Json& entry, std::string_view component) {
  return engine::KindOfJson(engine::JsonMember(entry, component)) == engine::JsonKind::object;
}

}  // namespace game
