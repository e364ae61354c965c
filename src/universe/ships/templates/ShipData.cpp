#include "universe/ships/templates/ShipData.h"

#include <algorithm>
#include <map>

#include "base/Log.h"
#include "data/Resources.h"

namespace game {

namespace {

using engine::Json;

struct BalanceFile {
  explicit BalanceFile(const std::string& path) {
    if (const auto read = engine::Resources::Text(path)) text = *read;
    json = engine::ReadJson(text);
    if (engine::KindOfJson(*json) != engine::JsonKind::object) engine::Log::Error(path + " is missing or no JSON");
  }
  std::string text;
  std::shared_ptr<const Json> json;
};

const BalanceFile& ShipsFile() {
  static const BalanceFile file("balance/ships");
  return file;
}

const BalanceFile& WeaponsFile() {
  static const BalanceFile file("balance/weapons");
  return file;
}

std::map<eShip, const Json*> ShipsById() {
  std::map<eShip, const Json*> ships;
  const std::string& text = ShipsFile().text;
  for (const Json& ship : engine::JsonItems(engine::JsonMember(*ShipsFile().json, "ships"))) {
    const int id = engine::JsonInt(ship, "shipID");
    const auto known = engine::EnumByNumber<eShip>(id);
    if (known && engine::NameOf(*known) == engine::JsonText(ship, "name")) {
      ships[*known] = &ship;
      continue;
    }
    const auto line = 1 + std::ranges::count(text.substr(0, text.find(fmt::format("\"shipID\": {},", id))), '\n');
    engine::Log::Error(fmt::format("balance/ships.json:{}: there is no ship {} of that name", line, id));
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
  return engine::JsonMember(engine::JsonMember(*ShipsFile().json, "hardPoints"), kind);
}

const Json* ShipData::System(std::string_view element) {
  for (const Json& system : engine::JsonItems(engine::JsonMember(*WeaponsFile().json, "systems")))
    if (engine::JsonText(system, "element") == element) return &system;
  return nullptr;
}

const Json& ShipData::Projectiles() {
  return engine::JsonMember(*WeaponsFile().json, "projectiles");
}

}  // namespace game
