/*
 * Keeps one sight in the scene and hangs it on a ship. Setup copies it from the registered
 * template when there is none, then places it ahead of the ship or behind it. A forward sight is
 * only scaled from then on, while AimBack places a rear one anew in each frame, between the
 * stick's direction and the locked target.
 */
#include "mission/hud/Crosshair.h"

#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/services/Theme.h"

namespace game {
namespace {

constexpr float kSightDistance = 200;

void BuildCrosshair(SceneObject& top) {
  const auto look = std::make_shared<engine::Material>("sight", "crosshair");
  look->SetColor(Theme::Get().colours.text);
  look->SetColor("_Dot", Theme::Get().colours.accent);
  top.Add<MeshRenderer>().mesh = SlicedMesh::Frame(Vec2(2.7f));
  // Setup draws the second entry, so the list needs two even though they are the same.
  top.Add<Crosshair>().mat = {look, look};
}

// The variable exists for its initializer, which registers the template that Setup copies.
[[maybe_unused]] const bool crosshairRegistered = (engine::Templates::Register("Crosshair", BuildCrosshair), true);

}  // namespace

BEHAVIOUR_TABLE(Crosshair) {
  table.Fields<&Crosshair::mat, &Crosshair::myPlane>();
}

void Crosshair::OnCreate() {
  _renderer = Object().Get<Renderer>();
  instance = this;
  t = Object();
  // instance must be set before this, or Setup would make another copy.
  if (myPlane) Setup(myPlane.Get(), eCrosshairType::forward);
}

void Crosshair::Setup(PlaneBody* p, eCrosshairType cType) {
  // The next line counts on the copy's OnCreate having set instance.
  if (!instance) SceneObject::Copy(*engine::Templates::Find("Crosshair")).SetName("Crosshair");
  Crosshair& sight = *instance;
  sight._renderer->SetEnabled(true);
  sight.type = cType;
  sight.myPlane = p;
  if (!p) return;
  const float ahead = cType == eCrosshairType::back ? -kSightDistance : kSightDistance;
  sight.Place().SetPosition(p->Place().Position() + p->Place().Forward() * ahead);
  if (sight.mat.size() > 1) sight._renderer->SetMaterial(sight.mat[1]);
  sight.Place().LookAt(p->Place().Position());
  sight.Object().SetParent(&p->Object());
}

void Crosshair::Hide() {
  if (instance) instance->_renderer->SetEnabled(false);
}

void Crosshair::OnFrame() {
  if (type == eCrosshairType::back && myPlane) return AimBack();
  // The scale is 16 at the usual field of view and 8 at half of it, so zooming does not enlarge
  // the sight.
  Place().SetLocalScale(PlaneCamera::currentFOV * 16 / PlaneCamera::kUsualFOV);
}

void Crosshair::AimBack() {
  const engine::Transform& ship = myPlane->Place();
  const Hull* const target = AimComputer::GetAimTarget();
  if (target) {
    const Vec3 eye = ship.Position() + ship.Forward() * 40.0f + ship.Up() * 10.0f;
    aimTargetPos = eye + engine::Normalized(target->Place().Position() - eye) * 260.0f;
  }
  // The pull takes half a second to build up or fade. aimTargetPos keeps its last value when the
  // lock is lost, so the sight glides back from there.
  aimTargetMul = engine::Clamp01(aimTargetMul + (target ? 2.0f : -2.0f) * engine::Time::Delta());

  const Vec2 angles = -70.0f * PlaneSteering::GetBackCannonJoystick();
  const Vec3 ahead = ship.Turn() * engine::FromEuler({angles.y, angles.x, 0}) * engine::kForward;
  // With the stick at rest, ahead is the ship's forward, and the minus puts the sight 200 units
  // behind it.
  Place().SetPosition(engine::Lerp(ship.Position() - ahead * kSightDistance, aimTargetPos, aimTargetMul));
  if (PlaneCamera::t) Place().LookAt(PlaneCamera::t->Place().Position());
}

}  // namespace game
