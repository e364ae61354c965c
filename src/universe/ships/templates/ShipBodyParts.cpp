/*
 * Gives a ship its flight values, its pilot and what is seen and heard of it in flight.
 * AddShipBody adds the PlaneBody first, because the pilot and the effects read its shipType.
 * Engine sound goes to a ship that has a body and is not a station; trails, smoke, booster,
 * thrusters and a hidden wreck are for small ships. The places of the nozzles come from the model
 * recipe and decide where smoke and thrusters sit.
 */
#include "universe/ships/templates/ShipBodyParts.h"

#include "audio/AudioSource.h"
#include "combat/targeting/AIPilot.h"
#include "core/services/SoundData.h"
#include "flight/ship/BoostFlame.h"
#include "flight/ship/EngineSound.h"
#include "flight/ship/PlaneBody.h"
#include "flight/ship/PlaneDestroyed.h"
#include "flight/ship/PlaneSmoke.h"
#include "flight/ship/WreckModel.h"
#include "mission/effects/EngineTrail.h"
#include "mission/effects/Sprites.h"
#include "scenery/models/ModelStore.h"
#include "scenery/models/NationLooks.h"

namespace game {

using engine::SceneObject;
using engine::Vec3;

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

// Bombers and gunboats are made for warships, and attack them until the player orders otherwise.
void AddPilot(engine::SceneObject& top, const engine::Json& data) {
  auto& pilot = top.Add<AIPilot>();
  pilot.type = JsonEnum(data, "type", pilot.type);
  pilot.flyUp = engine::JsonBool(data, "flyUp");
  // Needs the PlaneBody added before; without one the pilot does not attack capital ships by
  // default.
  const PlaneBody* const body = top.Get<PlaneBody>();
  pilot.attackCapitalShips = body && (body->shipType == eShipType::bomber || body->shipType == eShipType::gunboat);
}

// --- What is seen and heard of a ship in flight.

SceneObject& PutAt(SceneObject& parent, std::string_view name, Vec3 at) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.Place().SetLocalPosition(at);
  return object;
}

const char* EngineSoundOf(const ShipPlan& plan, eShipType type) {
  // An alien ship sounds alien whatever its type. The comparisons below rely on the order of
  // eShipType, with capital after gunboat, so the higher limit is tested first.
  if (plan.recipe.alien) return "engine_alien";
  if (type >= eShipType::capital) return "engine_capital";
  return type >= eShipType::gunboat ? "engine_heavy" : "engine_fighter";
}

void AddEngineSound(SceneObject& inFlight, const char* name) {
  const engine::Json& data = engine::JsonMember(SoundData("direct"), name);
  SceneObject& object = SceneObject::Create("Engine sound", &inFlight);
  auto& source = object.Add<engine::AudioSource>();
  source.clip = LoadSoundClip(engine::JsonText(data, "clip"));
  source.range = engine::JsonFloat(data, "maxDist", source.range);
  // Derived from range, so it is set after it: a maxDist of 500 gives 100.
  source.fullRange = source.range / 5;
  source.loops = true;
  object.Add<EngineSound>();
}

// A thruster pushes from the side that the ship turns away from.
void AddThruster(SceneObject& top, std::string_view name, Vec3 at) {
  SceneObject& thruster = PutAt(top, name, at);
  for (const float out : {0.0f, 0.7f, 1.3f}) {
    // copysign puts the puffs on the thruster's own side: at x -1.2 they lie 0, -0.7 and -1.3 from
    // it, with sizes 2.6, 1.9 and 1.3.
    SceneObject& puff = PutAt(thruster, "Flame", {std::copysign(out, at.x), 0, 0});
    Sprites::Add(puff, eSprite::glow, engine::Color::Hex(0x37C8FF), engine::Vec2(2.6f - out));
  }
}

void AddSmallShipEffects(SceneObject& top, SceneObject& inFlight, const ShipPlan& plan) {
  PlaneBody& body = *top.Get<PlaneBody>();
  const auto engines = ModelBuilder(ModelStore::Get().Recipes()).Anchors(plan.recipe).engines;
  const auto& skin = NationLooks::Get().Of("alien1").skin;
  // Only an alien recipe passes a trail setting of its own, taken from the skin of "alien1";
  // others pass nullopt.
  const auto trail = plan.recipe.alien && skin ? std::optional(skin->engine) : std::nullopt;
  // The place for smoke when no nozzle has an x above 0.5. Nozzles on the negative side never win:
  // of x -1.5 and 1.5 the second is taken.
  Vec3 outermost(0.5f, 0, -2);
  for (const ModelAnchors::Engine& nozzle : engines) {
    if (nozzle.at.x > outermost.x) outermost = nozzle.at;
    // The limit counts the whole ship's engines, so a ship with five gets no trails at all rather
    // than four.
    if (body.initLOD && engines.size() <= 4) EngineTrail::Create(inFlight, nozzle.at, nozzle.radius, trail);
  }
  body.smoke = PutAt(top, "Smoke", outermost).Add<PlaneSmoke>();
  body.smoke->bomber = body.shipType >= eShipType::bomber;
  SceneObject::Create("_Booster", &top).Add<BoostFlame>();
  // With the outermost engine at z -4 this gives 2, on the other side of the centre and half as
  // far.
  AddThruster(top, "_TrusterTurnRight", {-1.2f, 0, -outermost.z / 2});
  AddThruster(top, "_TrusterTurnLeft", {1.2f, 0, -outermost.z / 2});

  // Inactive from the start: the wreck keeps a link to the ship and waits until it is activated.
  SceneObject& wreck = SceneObject::CreateInactive("Wreck", &top);
  wreck.Add<WreckModel>().ship = top;
  wreck.Add<PlaneDestroyed>();
}

void AddFlightEffects(SceneObject& top, const ShipPlan& plan) {
  const PlaneBody* const body = top.Get<PlaneBody>();
  if (!body || body->shipType == eShipType::station) return;
  SceneObject& inFlight = SceneObject::Create("_OnMission", &top);
  AddEngineSound(inFlight, EngineSoundOf(plan, body->shipType));
  if (plan.IsSmall()) AddSmallShipEffects(top, inFlight, plan);
}

}  // namespace

void AddShipBody(engine::SceneObject& top, const ShipPlan& plan) {
  if (Lists(plan.data, "PlaneBody")) AddPlaneBody(top, plan.Fields("PlaneBody"));
  if (Lists(plan.data, "AIPilot")) AddPilot(top, plan.Fields("AIPilot"));
  AddFlightEffects(top, plan);
}

}  // namespace game
