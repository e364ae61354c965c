/*
 * Arms ships and turrets from the weapon data. AddShipWeapons makes the fixed weapons first, then
 * each hard point with its candidates, and asks one WeaponPlaces for all positions. A fixed weapon
 * with a "CannonAI" becomes a rear turret through ArmTurret, which is also what big ships' systems
 * use. Each path ends in AddCannon for the values and AddOutlets for the muzzles or rails.
 */
#include "universe/ships/templates/ShipWeapons.h"

#include "combat/targeting/CannonAI.h"
#include "combat/weapons/ProjectileLooks.h"
#include "combat/weapons/Weapons.h"
#include "scenery/models/ModelStore.h"
#include "universe/ships/PartModel.h"
#include "universe/ships/ShipModel.h"
#include "universe/ships/templates/WeaponPlaces.h"

namespace game {

namespace {

using engine::Json;
using engine::SceneObject;
using engine::Vec3;

SceneObject& CreateAt(std::string_view name, SceneObject& parent, Vec3 at) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.Place().SetLocalPosition(at);
  return object;
}

Cannon& AddCannon(SceneObject& weapon, const Json& data) {
  auto& cannon = weapon.Add<Cannon>();
  cannon.cannonType = JsonEnum(data, "cannonType", cannon.cannonType);
  cannon.missileType = JsonEnum(data, "missileType", cannon.missileType);
  cannon.backCannon = engine::JsonBool(data, "backCannon");
  cannon.maxAmmo = engine::JsonInt(data, "maxAmmo", cannon.maxAmmo);
  cannon.overHeatTimeSec = engine::JsonInt(data, "overHeatTimeSec", cannon.overHeatTimeSec);
  return cannon;
}

int OutletsOf(const Json& weapon) {
  return engine::JsonInt(weapon, "_Muzzle") + engine::JsonInt(weapon, "_Slot");
}

// The rails of a launcher, or the muzzles of a gun round its line of fire.
void AddOutlets(SceneObject& parent, const Cannon& cannon, const std::vector<Vec3>& places, float flashSize = 1) {
  if (cannon.IsLauncher()) {
    for (const Vec3 place : places) CreateAt("_Slot", parent, place);
    return;
  }
  Vec3 middle(0);
  // The barrel stands at the average of the muzzles, and they are placed relative to it: muzzles
  // at x = 1 and 3 give a barrel at 2 and offsets of -1 and 1. With no places the loop is skipped,
  // so nothing is divided by zero.
  for (const Vec3 place : places) middle += place / float(places.size());
  SceneObject& barrel = CreateAt("_Barrel", parent, middle);
  for (const Vec3 place : places)
    ProjectileLooks::AddMuzzleFlash(CreateAt("_Muzzle", barrel, place - middle), cannon.missileType, flashSize);
}

std::vector<Vec3> InARow(Vec3 middle, int count, float apart) {
  std::vector<Vec3> places;
  // Centred on the middle: three at 0.55 apart stand at -0.55, 0 and 0.55, two at -0.275 and
  // 0.275, and a single one in the middle itself.
  for (int i = 0; i < count; ++i) places.push_back(middle + engine::kRight * apart * (float(i) - float(count - 1) / 2));
  return places;
}

// A point of a model that is listed on its right side.
Vec3 MuzzleOf(const std::string& model) {
  const ModelRecipe* recipe = ModelStore::Get().Recipes().Find(model);
  // Uses the first gun of the recipe and drops the signs of all three coordinates, height
  // included. A model without a recipe or guns gives zero.
  return recipe && !recipe->anchors.guns.empty() ? glm::abs(recipe->anchors.guns.front()) : Vec3(0);
}

void AddRearGunner(SceneObject& weapon, const Json& data, const WeaponPlaces::Turret& turret) {
  // Column 3 of the matrix is the position, and the length of column 1 is the scale, taken as
  // equal on all axes. The turn is not read from the matrix: the gunner faces straight back.
  weapon.Place().SetLocalPosition(Vec3(turret.place[3]));
  weapon.Place().SetLocalEuler({0, 180, 0});
  weapon.Place().SetLocalScale(glm::length(Vec3(turret.place[1])));
  weapon.Add<PartModel>().model = turret.model;
  ArmTurret(weapon, turret.model, data, engine::JsonMember(data, "CannonAI"));
}

void AddFixedWeapon(SceneObject& parent, const Json& data, WeaponPlaces& places) {
  SceneObject& weapon = SceneObject::Create(engine::JsonText(data, "cannonType"), &parent);
  if (Lists(data, "CannonAI")) {
    // The ship's model leaves out the turret of this index, since the weapon brings its own. It is
    // -1 if the model has no turret.
    if (ShipModel* model = parent.GetUpwards<ShipModel>()) model->mannedTurret = places.RearTurret().index;
    return AddRearGunner(weapon, data, places.RearTurret());
  }
  const Cannon& cannon = AddCannon(weapon, data);
  // NextMuzzles moves on with each call, so the order of the guns in the data decides which
  // muzzles they get.
  AddOutlets(weapon, cannon, cannon.IsLauncher() ? places.Rails(OutletsOf(data)) : places.NextMuzzles(OutletsOf(data)));
}

// It hangs below its hard point, with one model for each barrel or rail, side by side.
void AddCandidate(SceneObject& hardPoint, const Json& data) {
  constexpr float kApart = 0.55f, kHanging = -0.2f;
  const std::string kind = engine::JsonText(data, "cannonType"), model = "mount_" + kind;
  SceneObject& weapon = CreateAt(kind, hardPoint, {0, kHanging, 0});
  // Candidates start switched off, as a hard point holds one for each weapon that fits it.
  weapon.SetActive(false);
  for (const Vec3 place : InARow(Vec3(0), OutletsOf(data), kApart))
    CreateAt("Model", weapon, place).Add<PartModel>().model = model;
  // MuzzleOf has lost the sign of the height, so it is turned downwards here: (0.1, 0.2, 1.5)
  // becomes (0, -0.2, 1.5). The sideways part is dropped because the row spreads the outlets
  // itself.
  AddOutlets(weapon, AddCannon(weapon, data), InARow(MuzzleOf(model) * Vec3(0, -1, 1), OutletsOf(data), kApart));
}

}  // namespace

void ArmTurret(SceneObject& turret, const std::string& model, const Json& cannon, const Json& gunner) {
  constexpr float kMuzzleOfAFighter = 3;  // so far ahead of a turret; a longer gun has a larger flash
  SceneObject* barrel = turret.Child("Barrel");
  // A barrel that the object already has is kept where it is. A new one goes to the pivot of the
  // model, or to the origin if there is no such model.
  if (!barrel) {
    const Model* built = ModelStore::Get().Find(model);
    barrel = &CreateAt("Barrel", turret, built ? built->barrelPivot : Vec3(0));
  }
  const Vec3 right = MuzzleOf(model);
  const int outlets = OutletsOf(cannon);
  // The outlets spread evenly between the model's muzzle and its mirror image. With the muzzle at
  // x = 0.6, two stand at -0.6 and 0.6, and four are 0.4 apart. The max() keeps a single outlet
  // from dividing by zero. Places are given in the turret's space, hence the subtraction of the
  // barrel's position. A muzzle 12 ahead doubles the flash: sqrt(12 / 3) = 2.
  AddOutlets(*barrel, AddCannon(turret, cannon),
             InARow(Vec3(0, right.y, right.z) - barrel->Place().LocalPosition(), outlets,
                    2 * right.x / float(std::max(outlets - 1, 1))),
             std::sqrt(right.z / kMuzzleOfAFighter));

  auto& ai = turret.Add<CannonAI>();
  ai.barrel = barrel;
  ai.rSpeed = engine::JsonFloat(gunner, "rSpeed", ai.rSpeed);
  ai.maxElevation = engine::JsonFloat(gunner, "maxElevation", ai.maxElevation);
  ai.airTargets = engine::JsonBool(gunner, "airTargets", ai.airTargets);
  ai.groundTargets = engine::JsonBool(gunner, "groundTargets", ai.groundTargets);
  ai.moveBarrel = engine::JsonBool(gunner, "moveBarrel", ai.moveBarrel);
  ai.frontOnly = engine::JsonBool(gunner, "frontOnly");
}

void AddShipWeapons(SceneObject& top, const ShipPlan& plan) {
  if (!Lists(plan.data, "Weapons")) return;
  const Json& data = plan.Fields("Weapons");
  top.Add<Weapons>();
  SceneObject& weapons = SceneObject::Create("Weapons", &top);  // in flight the ship reverses its own children
  // Shared by all the cannons, because it counts which muzzles have been given out.
  WeaponPlaces places(plan.recipe);
  for (const Json& weapon : engine::JsonItems(engine::JsonMember(data, "cannons")))
    AddFixedWeapon(weapons, weapon, places);

  const auto kinds = engine::JsonItems(engine::JsonMember(data, "hardPoints"));
  for (size_t i = 0; i < kinds.size(); ++i) {
    SceneObject& hardPoint = CreateAt("_HardPoint", weapons, places.HardPoint(int(i), int(kinds.size())));
    for (const Json& weapon : engine::JsonItems(ShipData::Candidates(engine::JsonAsText(kinds[i]))))
      AddCandidate(hardPoint, weapon);
  }
}

}  // namespace game
