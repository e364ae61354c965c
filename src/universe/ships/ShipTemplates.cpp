#include "universe/ships/ShipTemplates.h"

#include <map>
#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "combat/hulls/CargoHold.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "data/Json.h"
#include "data/Resources.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "physics/BoxCollider.h"
#include "physics/CapsuleCollider.h"
#include "scene/Templates.h"
#include "scenery/models/ModelCatalogue.h"
#include "scenery/models/ModelStore.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/FleetID.h"
#include "universe/ships/FuelTank.h"
#include "universe/ships/ShipModel.h"
#include "universe/ships/ShipPair.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/travel/JumpGateConstruction.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/PassageTemplates.h"

namespace game {
namespace {

using engine::Json;
using engine::SceneObject;

constexpr std::string_view kFolder = "SHIPS";

// The values of all ships by id, and the weapons that fit each kind of hard point.
struct ShipData {
  std::map<eShip, Json> ships;
  Json hardPoints;

  static const ShipData& Get() {
    static const ShipData data = Load();
    return data;
  }

 private:
  static ShipData Load();
};

ShipData ShipData::Load() {
  ShipData data;
  const auto text = engine::Resources::Text("balance/ships");
  const std::optional<Json> file = text ? engine::ParseJson(*text) : std::nullopt;
  if (!file) {
    engine::Log::Error("balance/ships is missing or no JSON");
    return data;
  }
  data.hardPoints = engine::JsonMember(*file, "hardPoints");
  for (const Json& ship : engine::JsonMember(*file, "ships")) {
    const int id = engine::JsonInt(ship, "shipID");
    const auto known = engine::EnumByNumber<eShip>(id);
    if (known && engine::NameOf(*known) == engine::JsonText(ship, "name")) {
      data.ships[*known] = ship;
      continue;
    }
    const size_t place = text->find(fmt::format("\"shipID\": {},", id));
    const auto line = 1 + std::count(text->begin(), text->begin() + ptrdiff_t(std::min(place, text->size())), '\n');
    engine::Log::Error(fmt::format("balance/ships.json:{}: there is no ship {} of that name", line, id));
  }
  return data;
}

// --- What the components take over from the entry that bears their name.

template <engine::NamedEnum E>
E EnumOr(const Json& data, const char* member, E otherwise) {
  return engine::EnumByName<E>(engine::JsonText(data, member)).value_or(otherwise);
}

void Read(PlaneBody& body, const Json& data) {
  body.myName = engine::JsonText(data, "myName");
  body.shootTime = engine::JsonInt(data, "shootTime", body.shootTime);
  body.zoom = engine::JsonFloat(data, "zoom", body.zoom);
}

void Read(Hull& hull, const Json& data) {
  hull.maxHP = engine::JsonInt(data, "maxHP", hull.maxHP);
}

void Read(CargoHold& hold, const Json& data) {
  hold.maxCapacity = engine::JsonInt(data, "maxCapacity", hold.maxCapacity);
}

void Read(FuelTank& tank, const Json& data) {
  tank.maxCapacity = engine::JsonInt(data, "maxCapacity", tank.maxCapacity);
  tank.burn10min = engine::JsonInt(data, "burn10min", tank.burn10min);
}

void Read(ShipShopParams& shop, const Json& data) {
  shop.price = engine::JsonInt(data, "price", shop.price);
}

void Read(Cannon& cannon, const Json& data) {
  cannon.cannonType = EnumOr(data, "cannonType", cannon.cannonType);
  cannon.missileType = EnumOr(data, "missileType", cannon.missileType);
  cannon.backCannon = engine::JsonBool(data, "backCannon");
  cannon.maxAmmo = engine::JsonInt(data, "maxAmmo", cannon.maxAmmo);
  cannon.overHeatTimeSec = engine::JsonInt(data, "overHeatTimeSec", cannon.overHeatTimeSec);
}

template <class T>
void AddIfListed(SceneObject& top, const Json& ship, const char* name) {
  const Json& data = engine::JsonMember(ship, name);
  if (data.is_object()) Read(top.Add<T>(), data);
}

// --- Weapons. Saves count on their order: the fixed ones, then the hard points, both as the data lists them.

// Hands out the places of a model's guns, and starts anew when there are more barrels than places.
class GunPlaces {
 public:
  explicit GunPlaces(const std::string& model) {
    const ModelRecipes& recipes = ModelStore::Get().Recipes();
    if (const ModelRecipe* recipe = recipes.Find(model)) places_ = ModelBuilder(recipes).Anchors(*recipe).guns;
  }
  engine::Vec3 Next() { return places_.empty() ? engine::Vec3(0) : places_[next_++ % places_.size()]; }

 private:
  std::vector<engine::Vec3> places_;
  size_t next_ = 0;
};

void AddWeapon(SceneObject& parent, const Json& data, GunPlaces& places) {
  SceneObject& weapon = SceneObject::Create(engine::JsonText(data, "cannonType"), &parent);
  Read(weapon.Add<Cannon>(), data);
  for (const char* part : {"_Muzzle", "_Slot"})
    for (int left = engine::JsonInt(data, part); left > 0; --left)
      SceneObject::Create(part, &weapon).Place().SetLocalPosition(places.Next());
}

void AddWeapons(SceneObject& top, const Json& data, const std::string& model) {
  if (!data.is_object()) return;
  top.Add<Weapons>();
  GunPlaces places(model);
  for (const Json& weapon : engine::JsonMember(data, "cannons")) AddWeapon(top, weapon, places);
  for (const Json& kind : engine::JsonMember(data, "hardPoints")) {
    SceneObject& hardPoint = SceneObject::Create("_HardPoint", &top);
    const Json& candidates = engine::JsonMember(ShipData::Get().hardPoints, kind.get<std::string>());
    for (const Json& weapon : candidates) {
      GunPlaces samePlaces = places;
      AddWeapon(hardPoint, weapon, samePlaces);
    }
  }
}

// --- Hangars and the gate.

SceneObject& PutAt(SceneObject& parent, std::string_view name, const ModelPlace& place) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.Place().SetLocalPosition(place.at);
  object.Place().SetLocalEuler(place.turn);
  return object;
}

// The light of an open hangar, over its mouth.
void AddHangarLight(SceneObject& zone, engine::Vec2 size) {
  SceneObject& light = SceneObject::Create("Hangar", &zone);
  auto& renderer = light.Add<engine::MeshRenderer>();
  renderer.mesh = PassageTemplates::Square();
  renderer.SetMaterial(std::make_shared<engine::Material>("unlit_add", "open hangar"));
  renderer.GetMaterial()->SetColor(engine::Color::Hex(0x6BD36B, 0.25f));
  light.Place().SetLocalScale({size.x / 2, size.y / 2, 1});
  zone.Get<DockingTrigger>()->hangar = light;
}

SceneObject& AddDock(SceneObject& top, const CatalogueEntry::Dock& dock) {
  constexpr float kDepth = 30;
  SceneObject& zone = PutAt(top, "Dock", dock.mouth);
  auto& box = zone.Add<engine::BoxCollider>();
  box.SetTrigger(true);
  box.SetSize({dock.size.x, dock.size.y, kDepth});
  auto& capsule = zone.Add<engine::CapsuleCollider>();
  capsule.SetTrigger(true);
  capsule.SetAlong(engine::CapsuleCollider::Axis::x);
  capsule.SetHeight(dock.size.x);
  capsule.SetRadius(dock.size.y / 2);
  zone.Add<DockingTrigger>().dockedPosition = PutAt(top, "Docked position", dock.parked);
  AddHangarLight(zone, dock.size);
  return zone;
}

// Ten phases of its construction, each with one more segment round the passage.
void BuildGate(SceneObject& top, SceneObject* dock) {
  constexpr int kPhases = 10;
  constexpr float kInnerRadius = 88;
  auto& construction = top.Add<JumpGateConstruction>();
  construction.dockingTrigger = dock;
  for (int segments = 1; segments <= kPhases; ++segments) {
    SceneObject& phase = SceneObject::CreateInactive("Phase", &top);  // only the one that is shown gets its models
    for (int i = 0; i < segments; ++i) {
      SceneObject& segment = SceneObject::Create("Segment", &phase);
      segment.Place().SetLocalEuler({0, 0, 360.0f / kPhases * float(i)});
      segment.Add<ShipModel>().model = "gate_seg";
    }
    construction.phases.push_back(phase);
  }
  construction.jumpGateTrigger = PassageTemplates::AddPassage(SceneObject::Create("Passage", &top), kInnerRadius, true);
}

bool BuildShip(std::string_view name, SceneObject& top) {
  const auto ship = engine::EnumByName<eShip>(name);
  const auto& ships = ShipData::Get().ships;
  const auto found = ship ? ships.find(*ship) : ships.end();
  if (found == ships.end()) return false;
  const Json& data = found->second;

  const CatalogueEntry* entry = ModelCatalogue::Get().Find(int(*ship));
  const std::string model = entry ? entry->model : "";
  SceneObject* dock = entry && entry->dock ? &AddDock(top, *entry->dock) : nullptr;
  if (*ship == eShip::jumpGate) {
    BuildGate(top, dock);
  } else {
    top.Add<ShipModel>().model = model;
  }
  top.Add<FleetID>();
  AddIfListed<PlaneBody>(top, data, "PlaneBody");
  AddIfListed<Hull>(top, data, "Hull");
  AddIfListed<CargoHold>(top, data, "CargoHold");
  AddIfListed<FuelTank>(top, data, "FuelTank");
  AddIfListed<ShipShopParams>(top, data, "ShipShopParams");
  if (ShipShopParams* shop = top.Get<ShipShopParams>()) shop->premium = engine::JsonBool(data, "premium");

  AddWeapons(top, engine::JsonMember(data, "Weapons"), model);
  return true;
}

void BuildCatalogue(SceneObject& top) {
  for (const eShip ship : engine::ValuesOf<eShip>())
    if (ship != eShip::num) top.Add<ShipPair>().shipID = ship;
}

[[maybe_unused]] const bool registered = [] {
  engine::Templates::Register(ShipTemplates::kCatalogue, BuildCatalogue);
  engine::Templates::RegisterFolder(kFolder, BuildShip);
  return true;
}();

}  // namespace

std::string ShipTemplates::PathOf(eShip ship) {
  return fmt::format("{}/{}", kFolder, engine::NameOf(ship));
}

}  // namespace game
