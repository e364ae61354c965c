/*
 * Turns the list of projectiles in the balance data into child objects of one catalogue object,
 * which also carries the MissileManager. Each entry with a known type becomes a child with a
 * Missile, filled in by ReadFlight and ReadImpact, and with AutoAimMissile or ClusterMissile where
 * the entry lists them. Looks are added once the values are read, and names after all children
 * exist.
 */
#include "universe/ships/templates/MissileTemplates.h"

#include "base/Log.h"
#include "combat/weapons/AutoAimMissile.h"
#include "combat/weapons/ClusterMissile.h"
#include "combat/weapons/MissileManager.h"
#include "combat/weapons/MissileManager_FillNames.h"
#include "combat/weapons/ProjectileLooks.h"
#include "universe/ships/templates/ShipData.h"

namespace game {

namespace {

using engine::Json;
using engine::JsonFloat;

// Passing the field's present value as the default keeps the Missile's own setting for a key that
// is left out.
void ReadFlight(Missile& missile, const Json& data) {
  missile.speed = JsonFloat(data, "speed", missile.speed);
  missile.startSpeedMul = JsonFloat(data, "startSpeedMul", missile.startSpeedMul);
  missile.range = JsonFloat(data, "range", missile.range);
  missile.isHoming = engine::JsonBool(data, "isHoming");
  missile.flak = engine::JsonBool(data, "flak");
  missile.flakForwardDistance = JsonFloat(data, "flakForwardDistance", missile.flakForwardDistance);
  missile.soundID = JsonEnum(data, "soundID", missile.soundID);
}

void ReadImpact(Missile& missile, const Json& data) {
  missile.damage = JsonFloat(data, "damage", missile.damage);
  missile.shieldDamage = JsonFloat(data, "shieldDamage");
  missile.shieldThruMul = JsonFloat(data, "shieldThruMul");
  missile.doesCriticalStrike = engine::JsonBool(data, "doesCriticalStrike");
  // Here a missing key means no effect, whatever the Missile started with.
  missile.expl = JsonEnum(data, "expl", eFX::none);
  missile.explTimeOut = JsonEnum(data, "explTimeOut", eFX::none);
  missile.explGround = JsonEnum(data, "explGround", eFX::none);
  missile.explWater = JsonEnum(data, "explWater", eFX::none);
  missile.explShield = JsonEnum(data, "explShield", eFX::none);
}

void AddCluster(engine::SceneObject& object, const Json& data) {
  auto& cluster = object.Add<ClusterMissile>();
  cluster.warhead = JsonEnum(data, "warhead", cluster.warhead);
  cluster.num = engine::JsonInt(data, "num", cluster.num);
  cluster.splitTime = JsonFloat(data, "splitTime", cluster.splitTime);
}

void AddProjectile(engine::SceneObject& top, eMissile type, const Json& data) {
  engine::SceneObject& object = engine::SceneObject::Create("Projectile", &top);
  auto& missile = object.Add<Missile>();
  missile.type = type;
  missile.group = JsonEnum(data, "group", missile.group);
  missile.price = JsonFloat(data, "price", missile.price);
  missile.myName = engine::JsonText(data, "myName");
  ReadFlight(missile, data);
  ReadImpact(missile, data);
  if (Lists(data, "AutoAimMissile")) object.Add<AutoAimMissile>();
  if (Lists(data, "ClusterMissile")) AddCluster(object, engine::JsonMember(data, "ClusterMissile"));
  // Gets the missile after its values are set; an entry without "bullets" counts as 1.
  ProjectileLooks::Dress(missile, engine::JsonInt(data, "bullets", 1));
}

}  // namespace

void BuildMissileCatalogue(engine::SceneObject& top) {
  top.Add<MissileManager>();
  for (const Json& data : engine::JsonItems(ShipData::Projectiles())) {
    // num stands for a missing type as well as an unknown one; the text tells them apart below.
    // Either way the entry is skipped and the others are still read.
    const eMissile type = JsonEnum(data, "type", eMissile::num);
    if (type != eMissile::num) {
      AddProjectile(top, type, data);
    } else if (engine::JsonText(data, "type").empty()) {  // else that was reported
      engine::ReportInResource(data, "a projectile has no type");
    }
  }
  // Works on the children, so it has to follow the loop.
  MissileManager_FillNames::UpdateMissileNamesOnAllChildren(top);
}

}  // namespace game
