// What guards a planet's towns, for show: warships in formation, guns on the hills, searchlights at night, and an
// airship. They take no part in the fight, but whoever shoots at them can destroy them.
#include "combat/hulls/Bystander.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Artillery.h"
#include "combat/squadrons/Ship.h"
#include "combat/squadrons/SinkingShip.h"
#include "combat/squadrons/SpotlightTurret.h"
#include "combat/squadrons/StayVertical.h"
#include "combat/squadrons/StickToGround.h"
#include "graphics/Animation.h"
#include "graphics/ParticleSystem.h"
#include "mission/effects/Killwater.h"
#include "mission/effects/Sprites.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/behaviours/moving/TransformAnimation.h"
#include "scenery/models/ModelStore.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/ships/HideObjectsOnShipDestroy.h"
#include "scenery/ships/ZeppelinDestroyed.h"

namespace game::places {
namespace {

using engine::Color;

constexpr const char* kRecoil = "recoil";

constexpr const char* kOnFoot = "Mount";  // what stands on an emplacement

MaterialPtr MakeGuardPaint(std::string name) {
  return MakePaint(std::move(name), Color::Hex(0x7F8B98), Color::Hex(0x34424F), Color::Hex(0xE8641E));
}

MaterialPtr GuardPaint() {
  static const MaterialPtr paint = MakeGuardPaint("guards");
  return paint;
}

// Scorched and without lights. The alpha of its first colour chars it further, from `burnt` on.
MaterialPtr MakeWreckPaint(float burnt) {
  const MaterialPtr paint = MakeGuardPaint("wrecked guards");
  paint->SetColor("_Color1", paint->GetColor("_Color1").WithAlpha(burnt));
  paint->SetColor("_ColorL", {0, 0, 0, 1});
  paint->SetFloat("_Damage", 0.6f);
  paint->SetFloat("uChar", 1);
  return paint;
}

// A column of smoke over flames, about `size` wide at its foot, that is fed for `seconds`.
SceneObject& AddFire(SceneObject& parent, Vec3 position, float size, float seconds) {
  constexpr Vec3 kFlame{3, 9, 0}, kPuff{20, 31, 0};  // pictures of Sprites::Fire
  SceneObject& fire = SceneObject::Create("Fire", &parent);
  fire.Place().SetLocalPosition(position);
  SceneObject& upward = SceneObject::Create("Upward", &fire);
  upward.Place().SetLocalEuler({-90, 0, 0});
  const auto addStream = [&](Vec3 pictures, Color color, float life, float rate) -> engine::ParticleSystem& {
    auto& stream = upward.Add<engine::ParticleSystem>();
    stream.SetMaterial(Sprites::Fire());
    stream.values = pictures;
    stream.colors = {{0, color.WithAlpha(0)}, {0.2f, color}, {0.6f, color}, {1, color.WithAlpha(0)}};
    stream.loop = false;
    stream.duration = seconds;
    stream.rate = rate;
    stream.lifetime = life;
    stream.size = {0.8f * size, 1.2f * size};
    stream.speed = {0.5f * size, 0.8f * size};
    stream.spread = 12;
    stream.radius = size / 3;
    stream.rotation = {0, 2 * engine::kPi};
    stream.fadesNear = true;
    return stream;
  };
  addStream(kPuff, Color::Hex(0x5E5854), 6, 3).endSize = 3;
  addStream(kFlame, {}, 1.2f, 6).toEye = size / 2;
  return fire;
}

Hull& AddGuardHull(SceneObject& object, std::string_view kind) {
  const PlaceData data = PlaceData::All()["guardHulls"][kind];
  auto& hull = object.Add<Hull>();
  hull.maxHP = data["maxHP"].Whole();
  hull.expl = data["expl"].Kind(eFX::none);
  object.Add<Bystander>();
  return hull;
}

SceneObject& AddSolid(SceneObject& parent, const std::string& model, Vec3 position, float yaw = 0) {
  SceneObject& object = AddModel(parent, model, GuardPaint(), position, yaw);
  object.SetLayer(engine::Layers::kHull);
  object.Add<engine::MeshCollider>().SetMesh(object.Get<MeshRenderer>()->mesh);
  return object;
}

// `site` is [x, z, heading]. Gives the mount for its gun or searchlight, which the foot outlasts.
SceneObject& AddEmplacement(SceneObject& top, PlaceData site) {
  SceneObject& foot = AddSolid(top, "emplacement", {site.Vector().x, 0, site.Vector().y}, site.Vector().z);
  foot.Add<StickToGround>();
  Hull& hull = AddGuardHull(foot, "emplacement");
  hull.destroyOnDead = false;
  hull.destroyedObject = SceneObject::CreateInactive("Ruin", &foot);
  AddFire(*hull.destroyedObject, {0, 8, 0}, 14, 40);
  foot.Add<HideObjectsOnShipDestroy>().objectName = kOnFoot;
  return SceneObject::Create(kOnFoot, &foot);
}

// The barrels jump back along their line, and run out again slowly.
engine::AnimationClipPtr MakeRecoil(const engine::Transform& barrels) {
  const Vec3 rest = barrels.LocalPosition(), back = rest - barrels.LocalTurn() * engine::kForward * 2.5f;
  auto clip = std::make_shared<engine::AnimationClip>();
  clip->name = kRecoil;
  clip->tracks.emplace_back().positions = {{0, rest}, {0.06f, back}, {1.2f, rest}};
  return clip;
}

void AddGun(SceneObject& carrier, Vec3 position, float yaw, float scale) {
  constexpr float kElevation = 28, kMuzzle = 15;
  const Model* const model = ModelStore::Get().Find("turret_big");
  if (!model) return;
  SceneObject& turret = AddShown(carrier, "Gun", model->fixed, GuardPaint()).Object();
  turret.Place().SetLocalPosition(position);
  turret.Place().SetLocalEuler({0, yaw, 0});
  turret.Place().SetLocalScale(scale);
  SceneObject& barrels = AddShown(turret, "Barrels", model->barrels, GuardPaint()).Object();
  barrels.Place().SetLocalPosition(model->barrelPivot);
  barrels.Place().SetLocalEuler({-kElevation, 0, 0});

  auto& gun = turret.Add<Artillery>();
  gun.shootFX = eFX::artilleryShoot;
  gun.shootPos = SceneObject::Create("Muzzle", &barrels);
  gun.shootPos->Place().SetLocalPosition(engine::kForward * kMuzzle);
  gun.anim = barrels.Add<engine::Animation>();
  gun.anim->clips = {MakeRecoil(barrels.Place())};
  gun.shootAnimName = kRecoil;
}

// Down by the stern from its first moment.
SceneObject& AddSinkingWreck(SceneObject& ship) {
  constexpr float kBowUp = -6, kSecondsAfloat = 15;
  SceneObject& wreck = SceneObject::CreateInactive("Wreck", &ship);
  wreck.Add<SinkingShip>();
  SceneObject& body = AddSolid(wreck, "warship", Vec3(0));
  body.Get<MeshRenderer>()->SetMaterial(MakeWreckPaint(0.8f));
  body.Place().SetLocalEuler({kBowUp, 0, 0});
  for (const float along : {-16.0f, 30.0f}) AddFire(body, {0, 14, along}, 20, kSecondsAfloat).Add<StayVertical>();
  return wreck;
}

// It starts anywhere near the round: the formation gives it its place.
void AddWarship(SceneObject& top, PlaceData round) {
  constexpr float kLength = 130, kWidth = 20, kDeck = 8;
  SceneObject& ship = AddSolid(top, "warship", {round.Vector().x - round.Vector().z, 0, round.Vector().y});
  AddGun(ship, {0, kDeck, 32}, 0, 1.1f);
  AddGun(ship, {0, kDeck, -44}, 150, 1.1f);
  AddGuardHull(ship, "warship").destroyedObject = AddSinkingWreck(ship);
  ship.Add<Ship>();
  Killwater::Create(ship, kLength, kWidth);
}

// Two crossed wedges along z, bright on their middle line and fading toward the edges and the far end.
MeshPtr MakeBeam() {
  constexpr float kLength = 1100, kFarRadius = 70;
  constexpr Color kLamp{0.75f, 0.85f, 1, 0.2f};
  auto beam = std::make_shared<engine::Mesh>();
  beam->positions = {Vec3(0), engine::kForward * kLength};
  beam->colors = {kLamp, kLamp.WithAlpha(0)};
  beam->submeshes.resize(1);
  for (const Vec2 side : {Vec2(1, 0), Vec2(0, 1), Vec2(-1, 0), Vec2(0, -1)}) {
    const auto near = uint32_t(beam->positions.size());
    beam->positions.insert(beam->positions.end(), {Vec3(side * 6.0f, 0), Vec3(side * kFarRadius, kLength)});
    beam->colors.insert(beam->colors.end(), 2, kLamp.WithAlpha(0));
    beam->submeshes[0].insert(beam->submeshes[0].end(), {0, near, near + 1, 0, near + 1, 1});
  }
  return beam;
}

void AddSearchlight(SceneObject& mount) {
  static const MeshPtr beam = MakeBeam();
  static const auto light = std::make_shared<engine::Material>("unlit_add", "searchlight");
  auto& sweep = mount.Add<SpotlightTurret>();
  sweep.turret = SceneObject::Create("Turret", &mount);
  sweep.barrel = AddModel(*sweep.turret, "searchlight", GuardPaint(), {0, 10, 0});
  AddShown(*sweep.barrel, "Beam", beam, light);
}

// Shot down, it drifts on as a burning shell.
void LetBurn(SceneObject& airship) {
  constexpr float kForGood = 3600;
  AddGuardHull(airship, "airship").destroyOnDead = false;
  auto& wreck = airship.Add<ZeppelinDestroyed>();
  wreck.rend = airship.Get<MeshRenderer>();
  wreck.mat = MakeWreckPaint(0);
  wreck.smoke = SceneObject::CreateInactive("Smoke", &airship);
  for (const float along : {-35.0f, 25.0f}) AddFire(*wreck.smoke, {0, 20, along}, 26, kForGood);
}

// It hangs on an arm that turns about the middle of its round. `round` is [x, z, radius, height].
void AddAirship(SceneObject& top, PlaceData round) {
  constexpr float kSpeed = 14;
  const engine::Vec4 circle = round.Vector();
  SceneObject& arm = SceneObject::Create("Round of the airship", &top);
  arm.Place().SetLocalPosition({circle.x, circle.w, circle.y});
  arm.Add<TransformAnimation>().rotationSpeedY = kSpeed / std::max(circle.z, 1.0f) / engine::kDegrees;
  SceneObject& airship = AddSolid(arm, "airship", {-circle.z, 0, 0});
  LetBurn(airship);
  auto& sway = airship.Add<TransformAnimation>();
  sway.positionSpeedY = 0.3f;
  sway.positionDeltaY = 6;
}

}  // namespace

void BuildGuards(SceneObject& top, PlaceData place) {
  constexpr Vec3 kOnEmplacement{0, 5, 0};
  const PlaceData guards = place["guards"];
  for (int i = 0; i < guards["warships"].Whole(); ++i) AddWarship(top, place["sea"]["ours"]);
  for (const PlaceData site : guards["guns"].Items()) AddGun(AddEmplacement(top, site), kOnEmplacement, 0, 2.2f);
  for (const PlaceData site : guards["searchlights"].Items()) AddSearchlight(AddEmplacement(top, site));
  if (guards["airship"]) AddAirship(top, guards["airship"]);
}

}  // namespace game::places
