/*
 * Looks up single entries in the two balance resources and hands out pointers or references into
 * the parsed JSON, not copies. Ships are indexed by their enum value once, on the first request,
 * while a system is searched for by its element name at each call.
 */
#include "universe/ships/templates/ShipData.h"

#include <map>

namespace game {

namespace {

using engine::Json;

const Json& OfShips(std::string_view member) {
  return engine::JsonMember(engine::JsonResource("balance/ships"), member);
}
const Json& OfWeapons(std::string_view member) {
  return engine::JsonMember(engine::JsonResource("balance/weapons"), member);
}

std::map<eShip, const Json*> ShipsById() {
  std::map<eShip, const Json*> ships;
  for (const Json& ship : engine::JsonItems(OfShips("ships"))) {
    const int id = engine::JsonInt(ship, "shipID");
    const auto known = engine::EnumByNumber<eShip>(id);
    // Both the number and the name must agree with the enum. Other entries are reported and left
    // out, so Ship() gives null for them. Of two valid entries with the same number, the later one
    // stays.
    if (known && engine::NameOf(*known) == engine::JsonText(ship, "name")) {
      ships[*known] = &ship;
    } else {
      engine::ReportInResource(ship, fmt::format("there is no ship {} of that name", id));
    }
  }
  return ships;
}

}  // namespace

const Json* ShipData::Ship(eShip ship) {
  static const std::map<eShip, const Json*> ships = ShipsById();
  const auto found = ships.find(ship);
  return found == ships.end() ? nullptr : found->second;
}

const Json& ShipData::Candidates(std::string_view kind) {
  return engine::JsonMember(OfShips("hardPoints"), kind);
}

const Json* ShipData::System(std::string_view element) {
  for (const Json& system : engine::JsonItems(OfWeapons("systems")))
    if (engine::JsonText(system, "element") == element) return &system;
  return nullptr;
}

const Json& ShipData::Projectiles() {
  return OfWeapons("projectiles");
}

}  // namespace game
