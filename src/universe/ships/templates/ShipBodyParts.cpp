#include "universe/ships/templates/ShipBodyParts.h"

#include "combat/targeting/AIPilot.h"
#include "flight/ship/PlaneBody.h"
#include "mission/effects/eFX.h"

namespace game {

namespace {

void AddPlaneBody(engine::SceneObject& top, const engine::Json& data) {
  auto& body = top.Add<PlaneBody>();
  body.myName = engine::JsonText(data, "myName");
  body.myClass = engine::JsonText(data, "myClass");
  body.shipType = JsonEnum(data, "shipType", body.shipType);
  body.spaceSpeed = engine::JsonInt(data, "spaceSpeed", body.spaceSpeed);
  body.turnSpeed = engine::JsonInt(data, "turnSpeed", body.turnSpeed);
  body.overdrive = engine::JsonInt(data, "overdrive", body.overdrive);
  body.shootTime = engine::JsonInt(data, "shootTime", body.shootTime);
  body.zoom = engine::JsonFloat(data, "zoom", body.zoom);
  body.explHit = JsonEnum(data, "explHit", body.explHit);
  body.explGround = JsonEnum(data, "explGround", body.explGround);
  body.initLOD = engine::JsonBool(data, "initLOD");
  body.decalsNum = engine::JsonInt(data, "decalsNum");
}

void AddPilot(engine::SceneObject& top, const engine::Json& data) {
  auto& pilot = top.Add<AIPilot>();
  pilot.type = JsonEnum(data, "type", pilot.type);
  pilot.flyUp = engine::JsonBool(data, "flyUp");
}

}  // namespace

void AddShipBody(engine::SceneObject& top, const ShipPlan& plan) {
  if (Lists(plan.data, "PlaneBody")) AddPlaneBody(top, plan.Fields("PlaneBody"));
  if (Lists(plan.data, "AIPilot")) AddPilot(top, plan.Fields("AIPilot"));
}

}  // namespace game
