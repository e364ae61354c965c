/*
 * Stages a crowded battle that stays equally heavy for as long as it is stepped. The constructor
 * starts a real flight, adds scenery and ships, fixes the camera and makes the hulls nearly
 * indestructible. Step then alternates Restage, which puts actors back, repairs them and renews
 * shots and explosions, with one simulated frame. PlanPicture prepares the drawing of a view
 * separately from that.
 */
#include "mission/TestBattle.h"

#include "app/App.h"
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/MissileManager.h"
#include "economy/stations/StationBuilder_A.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/RenderFrame.h"
#include "mission/effects/FX_Effect.h"
#include "mission/effects/FlightWarmUp.h"
#include "mission/effects/PlanetSprite.h"
#include "scenery/ground/Location.h"
#include "scenery/space/AsteroidField.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

constexpr Vec3 kViewpoint{0, 500, -1500};  // where the flown ship starts, looking along z
constexpr int kFighters = 60, kExplosions = 20;
// At 60 frames for 20 explosions, a new one starts every 3 frames.
constexpr int kExplosionFrames = 60, kNearExplosionFrames = 125;
constexpr std::array kShots = {eMissile::plasma, eMissile::redPlasma, eMissile::ion, eMissile::tahion};
constexpr int kEndless = 1'000'000;  // hit points

}  // namespace

TestBattle::TestBattle(bool simpleGraphics) {
  MUI_data::Set(int(eCheck::optimizedMode), simpleGraphics);
  std::vector<std::pair<eShip, int>> ring;
  // Relies on the order of the enumeration: one module of each kind from the first to the last,
  // both included.
  for (int module = int(eShip::station_A_clothes_factory); module <= int(eShip::station_A_landing_hangar); ++module)
    ring.emplace_back(eShip(module), 1);
  field.AddFleet("Station", eNation::player, ring);
  field.Start();
  field.game.Step(20);
  engine::Random::Seed(1);  // launches draw more or less until here, and all battles have the same rocks
  AddScenery();
  AddShips();
  actors_.push_back({PlayerSquadron::GetPlaneBody()->Object(), kViewpoint});
  HoldCameraBehind(kViewpoint);
  field.game.Step(2);
  // Comes after the ships are added, since only hulls that exist by now get the large maximum to
  // which Restage repairs them.
  for (Hull* hull : SceneObject::FindAll<Hull>()) {
    hull->maxHP = kEndless;
    hulls_.emplace_back(hull);
  }
  FlightWarmUp::PrepareForBattle();  // this battle was put up after the fade
  for (const eMissile type : kShots) MissileManager::Stock(type, MissileManager::kMostMissiles);
  // Runs 150 frames, 2.5 seconds, so that shots and explosions are under way when the constructor
  // returns.
  Step(150);
}

// Sideways and vertical offsets grow with depth, which keeps the points inside the view: at a
// depth of 1000 they reach 950 aside and 450 up or down.
Vec3 TestBattle::PlaceInView(float nearest, float farthest) {
  const float depth = engine::Lerp(nearest, farthest, dice_.Float());
  const float aside = dice_.Float() * 2 - 1, above = dice_.Float() * 2 - 1;
  return kViewpoint + Vec3(aside * 0.95f, above * 0.45f, 1) * depth;
}

SceneObject& TestBattle::Spawn(eShip ship, Vec3 place, bool isFriend) {
  SceneObject& object = SceneObject::CopyAt(*ShipsManager::GetPrefab(ship, true), place, engine::FromEuler({0, 70, 0}));
  object.Send("SetParty", isFriend ? eParty::friend_ : eParty::enemy);
  object.Send("SetNationColor", isFriend ? eNation::player : eNation::pirates);
  // The same 70 degrees as the rotation above, so that the ship's heading agrees with the way it
  // is placed.
  object.Send("SetHeading", 70.0f);
  actors_.push_back({object, place});
  return object;
}

void TestBattle::AddShips() {
  using enum eShip;
  constexpr std::array kKinds = {CI_interceptor, CII_fighter, CIII_heavy_fighter, CIV_gunboat, CV_bomber, A_fighter};
  // Sixty ships over six kinds give ten of each; every fourth is a friend, so 15 face 45 enemies.
  for (size_t i = 0; i < kFighters; ++i) Spawn(kKinds[i % kKinds.size()], PlaceInView(90, 1200), i % 4 == 0);
  Spawn(cruiser, kViewpoint + Vec3(-260, -150, 520), false);
  Spawn(destroyer, kViewpoint + Vec3(330, -110, 600), false);
  Spawn(frigate_heavy, kViewpoint + Vec3(-520, 200, 900), true);
  Spawn(alien_cruiser, kViewpoint + Vec3(620, 260, 1100), false);
}

void TestBattle::AddScenery() {
  actors_.push_back({StationBuilder_A::instance->Object(), kViewpoint + Vec3(0, 330, 1300)});
  const SceneObject* belt = Location::GetLocationPrefab(eLocation::asteroidsField);
  SceneObject::Copy(belt->GetBelow<AsteroidField>(engine::Search::all)->Object());
  auto& planets = *SceneObject::FindFirst<PlanetSprite>();
  // Turns by the difference to the present angle, so the main planet ends up at 25 degrees
  // whichever side it was created on.
  planets.Place().Rotate(25 - planets.sprite[0]->Place().Euler().y, engine::kUp);
}

// As many as the pool has: what the guns do not fire starts from nowhere.
void TestBattle::KeepShooting() {
  static const std::vector<Vec3> oneBullet = {Vec3(0)};
  // Twelve shots per frame, three of each kind. Since 3 and 4 share no divisor, each kind gets one
  // friendly shot and two hostile ones.
  for (size_t i = 0; i < 3 * kShots.size(); ++i) {
    const Vec3 from = PlaceInView(60, 900), to = PlaceInView(300, 1200);
    const eParty party = i % 3 ? eParty::enemy : eParty::friend_;
    Missile::Setup(kShots[i % kShots.size()], from, engine::LookAlong(to - from), Vec3(0), party, nullptr, nullptr,
                   &oneBullet);
  }
}

void TestBattle::KeepExploding() {
  // Runs on frames 0, 3, 6, 9 and so on. Of these, only multiples of 12 are plane explosions, one
  // in four.
  if (frame_ % (kExplosionFrames / kExplosions) == 0) {
    FX_Effect::Get(frame_ % 4 ? eFX::rocketExpl : eFX::planeExplosion, PlaceInView(150, 900));
  }
  if (explodesNear_ && frame_ % kNearExplosionFrames == 0) {
    FX_Effect::Get(eFX::capitalShipBreakExplosion, kViewpoint + Vec3(0, 0, 100));
  }
}

void TestBattle::ExplodeNearCamera() {
  explodesNear_ = true;
  // Restarting the count makes the near explosion happen in the very next step and then every 125
  // frames.
  frame_ = 0;
}

void TestBattle::Restage() {
  // Actors may have been destroyed meanwhile, so empty references are skipped. The rest return to
  // their places before each frame and cannot drift out of view.
  for (const auto& [object, place] : actors_)
    if (object) object->Place().SetPosition(place);
  for (const auto& hull : hulls_)
    if (hull) hull->RepairHull();
  KeepShooting();
  KeepExploding();
  ++frame_;
}

void TestBattle::Step(int frames) {
  for (int i = 0; i < frames; ++i) {
    Restage();
    engine::App::Simulate(1.0 / 60);
  }
}

// The chase camera keeps its distance only from a ship that gets somewhere.
void TestBattle::HoldCameraBehind(Vec3 ship) {
  // The camera's own control is switched off first; otherwise it would move the camera away from
  // the fixed place again.
  PlaneCamera::instance->SetEnabled(false);
  PlaneCamera::t->Place().SetPlace(ship + Vec3(0, 6, -15), engine::kNoTurn);
}

void TestBattle::PlanPicture(engine::Camera& camera) {
  // Kept between calls, so the list can reuse its storage; calls must therefore not overlap.
  static engine::DrawList list;
  engine::RenderFrame::Collect(camera, camera.GetView(), list);
  list.Plan();
}

}  // namespace game
