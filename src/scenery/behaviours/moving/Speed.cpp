/*
 * Builds a single mesh of thin triangles at its start and from then on only places, shows and
 * scrolls it. Create adds the renderer before the behaviour, because OnCreate looks it up on the
 * same object. Late in each frame the mesh is put at the camera, and its run and strength go to
 * the shaders as global values.
 */
#include "scenery/behaviours/moving/Speed.h"

#include "base/Log.h"
#include "base/Random.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Time.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::Random;
using engine::SceneObject;
using engine::Time;
using engine::Vec3;

// A thin triangle from far ahead to beside the camera, its flat side toward the line of sight.
void AddStreak(engine::Mesh& mesh, int i) {
  const float x = Random::Float(-50, 50), y = Random::Float(-50, 50) / 2, z = Random::Float(200, 300);
  // (-y, x) is (x, y) turned by a quarter, and its length grows with the distance from the axis. A
  // foot at (30, 0) gets corners at y = 0.6 and y = -0.6.
  const Vec3 foot(x, y, 0), aside = Vec3(-y, x, 0) * 0.02f;
  // Spreads the streaks over three columns and five starts: streak 7 gets column 0.333 and start
  // 1.4.
  const float column = float(i % 3) * 0.333f, start = float(i % 5) * 0.7f;
  mesh.positions.insert(mesh.positions.end(), {{x, y, z}, foot + aside, foot - aside});
  mesh.uv.insert(mesh.uv.end(), {{column + 0.15f, start + 1}, {column, start}, {column + 0.333f, start}});
  for (int corner = 0; corner < 3; ++corner) mesh.submeshes[0].push_back(uint32_t(3 * i + corner));
}

}  // namespace

BEHAVIOUR_TABLE(Speed) {
  table.Fields<&Speed::dropsCount>();
  table.Order(100);  // after the camera has moved
}

Speed& Speed::Create(SceneObject* parent) {
  SceneObject& streaks = SceneObject::Create("Speed", parent);
  streaks.Add<MeshRenderer>().SetMaterial(std::make_shared<engine::Material>("speed", "speed"));
  return streaks.Add<Speed>();
}

void Speed::OnStart() {
  if (!renderer) return engine::Log::Error("Speed: no mesh renderer on " + Object().GetName());
  renderer->mesh = std::make_shared<engine::Mesh>();
  renderer->mesh->submeshes.emplace_back();
  for (int i = 0; i < dropsCount; ++i) AddStreak(*renderer->mesh, i);
  renderer->mesh->RecalculateNormals();
}

void Speed::OnLateFrame() {
  constexpr float kBoosting = 1.01f, kRound = 2;
  static const engine::Name run("_SpeedY"), opacity("_SpeedA");
  if (!renderer) return;
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  // Without a ship the renderer goes off, so the return below also guards the uses of ship further
  // down.
  renderer->SetEnabled(ship && ship->GetTrottle() >= kBoosting);
  if (!renderer->IsEnabled() || !PlaneCamera::t) return;
  Place().SetPlace(PlaneCamera::t->Place().Position(), PlaneCamera::t->Place().Turn());
  // In a pause the streaks still follow the camera but don't run on.
  if (Time::Scale() <= 0) return;
  offset += Time::Delta() * ship->GetTrottle();
  // Taking off a whole round keeps the rest: 2.01 goes on as 0.01.
  if (offset > kRound) offset -= kRound;
  engine::Material::SetGlobalFloat(run, PlaneSteering::IsInBackCannonsMode() ? -offset : offset);
  engine::Material::SetGlobalFloat(opacity, ship->GetTrottle() - 1);
}

}  // namespace game
