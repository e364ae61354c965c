/*
 * OnCreate makes the chunks, which share one mesh; the first chunk of the first field builds it.
 * From then on, OnLateFrame moves one chunk at a time in a fixed round.
 */
#include "scenery/space/AsteroidFieldMicro.h"

#include "base/Random.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Time.h"

namespace game {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(AsteroidFieldMicro) {
  table.Fields<&AsteroidFieldMicro::radius, &AsteroidFieldMicro::aScale, &AsteroidFieldMicro::respTime,
               &AsteroidFieldMicro::respDist, &AsteroidFieldMicro::chunksNum>();
}

void AsteroidFieldMicro::OnCreate() {
  const engine::MaterialPtr material = RockMaterial();
  if (!material) return;
  for (int i = 0; i < chunksNum; ++i) {
    SceneObject& object = SceneObject::Create("Micro asteroids", &Object());
    if (!cacheMesh) cacheMesh = Build(object);
    ShowMerged(object, cacheMesh, material);
    chunk.emplace_back(object);
  }
  ReleaseAtlasCopies();
}

engine::MeshPtr AsteroidFieldMicro::Build(SceneObject& into) {
  constexpr size_t kRocks = 35;
  prefabBig[0]->SetName("A");
  MakeAtlasCopies(&Object());
  const auto first = size_t(Random::Int(0, kLooks));
  for (size_t i = 0; i < kRocks; ++i) {
    engine::Transform& rock = SceneObject::Copy(*prefabBig[(first + i) % kLooks], &into).Place();
    rock.SetLocalPosition(Vec3{Random::Float(-1.5f, 1.5f), Random::Float(-1, 1) * 0.5f, Random::Float(0, 0.5f)} *
                          float(radius));
    rock.SetLocalScale(rock.LocalScale() * aScale);
    rock.SetLocalEuler(Vec3(0, 180, Random::Int(0, 80)));
  }
  return MergeChildren(into, kRocks);
}

void AsteroidFieldMicro::OnLateFrame() {
  if (engine::Time::Now() < time) return;
  // Set before the checks, so that without a ship the next try also waits.
  time = engine::Time::Now() + respTime;
  const PlaneBody* const body = PlayerSquadron::GetPlaneBody();
  if (!body || chunk.empty()) return;
  // With 4 chunks and a second between moves, each one stays put for 4 seconds.
  chunkI = (chunkI + 1) % chunk.size();
  if (!chunk[chunkI]) return;
  const engine::Transform& ship = body->Place();
  engine::Transform& place = chunk[chunkI]->Place();
  // The stick shifts the chunk the other way: at x = 0.5 it lies 450 ahead and 450 to the ship's
  // left.
  place.SetPosition(ship.Position() +
                    (ship.Forward() + ship.Right() * PlaneSteering::GetJoystick().x * -2.0f) * respDist);
  // Needs the new position. The rocks reach from the chunk's origin along its forward axis, thus
  // towards the ship, and the roll varies the shared mesh.
  place.LookAt(ship.Position());
  place.RotateLocally(Vec3(0, 0, Random::Int(0, 360)));
}

}  // namespace game
