// What guards a planet's towns, for show: warships in formation, guns on the hills, searchlights at night, and an
// airship. None has a Hull, or missiles and bombers of both sides would leave the fight for them.
#include "combat/squadrons/Artillery.h"
#include "combat/squadrons/Ship.h"
#include "combat/squadrons/SpotlightTurret.h"
#include "combat/squadrons/StickToGround.h"
#include "graphics/Animation.h"
#include "mission/effects/Killwater.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/behaviours/moving/TransformAnimation.h"
#include "scenery/models/ModelStore.h"
#include "scenery/places/BuildPlace.h"

namespace game::places {
namespace {

using engine::Color;

constexpr const char* kRecoil = "recoil";

MaterialPtr GuardPaint() {
  static const MaterialPtr paint =
      MakePaint("guards", Color::Hex(0x7F8B98), Color::Hex(0x34424F), Color::Hex(0xE8641E));
  return paint;
}

SceneObject& AddSolid(SceneObject& parent, const std::string& model, Vec3 position, float yaw = 0) {
  SceneObject& object = AddModel(parent, model, GuardPaint(), position, yaw);
  object.SetLayer(engine::Layers::kHull);
  object.Add<engine::MeshCollider>().SetMesh(object.Get<MeshRenderer>()->mesh);
  return object;
}

// `site` is [x, z, heading].
SceneObject& AddEmplacement(SceneObject& top, PlaceData site) {
  SceneObject& foot = AddSolid(top, "emplacement", {site.Vector().x, 0, site.Vector().y}, site.Vector().z);
  foot.Add<StickToGround>();
  return foot;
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

// It starts anywhere near the round: the formation gives it its place.
void AddWarship(SceneObject& top, PlaceData round) {
  constexpr float kLength = 130, kWidth = 20, kDeck = 8;
  SceneObject& ship = AddSolid(top, "warship", {round.Vector().x - round.Vector().z, 0, round.Vector().y});
  AddGun(ship, {0, kDeck, 32}, 0, 1.1f);
  AddGun(ship, {0, kDeck, -44}, 150, 1.1f);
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

void AddSearchlight(SceneObject& foot) {
  static const MeshPtr beam = MakeBeam();
  static const auto light = std::make_shared<engine::Material>("unlit_add", "searchlight");
  auto& sweep = foot.Add<SpotlightTurret>();
  sweep.turret = SceneObject::Create("Turret", &foot);
  sweep.barrel = AddModel(*sweep.turret, "searchlight", GuardPaint(), {0, 10, 0});
  AddShown(*sweep.barrel, "Beam", beam, light);
}

// It hangs on an arm that turns about the middle of its round. `round` is [x, z, radius, height].
void AddAirship(SceneObject& top, PlaceData round) {
  constexpr float kSpeed = 14;
  const engine::Vec4 circle = round.Vector();
  SceneObject& arm = SceneObject::Create("Round of the airship", &top);
  arm.Place().SetLocalPosition({circle.x, circle.w, circle.y});
  arm.Add<TransformAnimation>().rotationSpeedY = kSpeed / std::max(circle.z, 1.0f) / engine::kDegrees;
  auto& sway = AddSolid(arm, "airship", {-circle.z, 0, 0}).Add<TransformAnimation>();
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
