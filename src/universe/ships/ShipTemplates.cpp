/*
 * Fills an empty object with the components of a ship, chosen by its name and read from its
 * balance values, catalogue entry and model recipe. BuildShip gathers these in a ShipPlan and
 * hands it to one function for each group of parts, in a fixed order because later groups look for
 * earlier ones. The ship catalogue holds ids only; a ship's template is made when its ShipPair
 * asks for it.
 */
#include "universe/ships/ShipTemplates.h"

#include "combat/hulls/CargoHold.h"
#include "combat/weapons/MissileManager.h"
#include "economy/stations/StationTemplates.h"
#include "scene/Templates.h"
#include "scenery/models/ModelStore.h"
#include "scenery/ships/ChangeShipTexture.h"
#include "universe/fleets/FleetID.h"
#include "universe/ships/FuelTank.h"
#include "universe/ships/ShipModel.h"
#include "universe/ships/ShipPair.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/templates/BigShipParts.h"
#include "universe/ships/templates/MissileTemplates.h"
#include "universe/ships/templates/ShipBodyParts.h"
#include "universe/ships/templates/ShipDefences.h"
#include "universe/ships/templates/ShipDocks.h"
#include "universe/ships/templates/ShipWeapons.h"

namespace game {

namespace {

using engine::JsonInt;
using engine::SceneObject;

constexpr std::string_view kFolder = "SHIPS";

void AddLooks(SceneObject& top, const ShipPlan& plan) {
  // Made first, because AddBigShipParts searches below the ship for its DockingTrigger.
  SceneObject* dock = plan.entry.dock ? &AddDock(top, *plan.entry.dock) : nullptr;
  if (plan.id == eShip::jumpGate) {
    BuildGate(top, dock);
  } else if (plan.IsSmall()) {
    auto& looks = top.Add<ShipModel>();
    looks.model = plan.entry.model;
    looks.showsDamage = Lists(plan.data, "ShipShopParams");  // those that the player sees from close by
    looks.isPaintable = looks.showsDamage;
  } else {
    AddBigShipParts(top, plan);
  }
  top.Add<ChangeShipTexture>();
}

// What it carries and what it costs.
void AddTradeValues(SceneObject& top, const ShipPlan& plan) {
  if (Lists(plan.data, "CargoHold")) {
    auto& hold = top.Add<CargoHold>();
    // The default passed in is the component's own value, so a key left out keeps it. The tank and
    // the price work the same way.
    hold.maxCapacity = JsonInt(plan.Fields("CargoHold"), "maxCapacity", hold.maxCapacity);
  }
  if (Lists(plan.data, "FuelTank")) {
    auto& tank = top.Add<FuelTank>();
    tank.maxCapacity = JsonInt(plan.Fields("FuelTank"), "maxCapacity", tank.maxCapacity);
    tank.burn10min = JsonInt(plan.Fields("FuelTank"), "burn10min", tank.burn10min);
  }
  if (Lists(plan.data, "ShipShopParams")) {
    auto& shop = top.Add<ShipShopParams>();
    shop.price = JsonInt(plan.Fields("ShipShopParams"), "price", shop.price);
    shop.premium = engine::JsonBool(plan.data, "premium");
  }
}

// Each lookup runs only if the one before succeeded, so an unknown name, or a ship without values,
// catalogue entry or recipe, returns false before anything is added to top.
bool BuildShip(std::string_view name, SceneObject& top) {
  const auto ship = engine::EnumByName<eShip>(name);
  const engine::Json* data = ship ? ShipData::Ship(*ship) : nullptr;
  const CatalogueEntry* entry = data ? ModelCatalogue::Get().Find(int(*ship)) : nullptr;
  const ModelRecipe* recipe = entry ? ModelStore::Get().Recipes().Find(entry->model) : nullptr;
  if (!recipe) return false;
  if (StationTemplates::FurnishBuilder(top, *ship)) return true;  // no ship: it only holds a station together

  const ShipPlan plan{*ship, *data, *entry, *recipe};
  top.Add<FleetID>();
  AddShipDefences(top, plan);
  AddLooks(top, plan);  // before the body, which looks for parts of the model when it is created
  AddShipBody(top, plan);
  AddShipWeapons(top, plan);
  AddTradeValues(top, plan);
  return true;
}

void BuildCatalogue(SceneObject& top) {
  for (const eShip ship : engine::ValuesOf<eShip>())
    if (ship != eShip::num) top.Add<ShipPair>().shipID = ship;
}

// The variable is there for its initialiser, which registers the builders during static
// initialisation.
[[maybe_unused]] const bool registered = [] {
  engine::Templates::Register(ShipTemplates::kCatalogue, BuildCatalogue);
  engine::Templates::Register(MissileManager::kCatalogue, BuildMissileCatalogue);
  engine::Templates::RegisterFolder(kFolder, BuildShip);
  return true;
}();

}  // namespace

// The carrier's path is "SHIPS/carrier"; BuildShip turns the last part back into the id.
std::string ShipTemplates::PathOf(eShip ship) {
  return fmt::format("{}/{}", kFolder, engine::NameOf(ship));
}

}  // namespace game
