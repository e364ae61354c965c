// Rays through a battlefield, beside the same rays on Bullet's own collision world.
#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>
#include <btBulletCollisionCommon.h>

#include <random>

#include "Comparison.h"
#include "physics/BoxCollider.h"
#include "physics/MeshCollider.h"
#include "physics/Physics.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

// kMoved must not be larger than kBoxes, because both sides index the boxes up to it.
constexpr int kRays = 20000, kBoxes = 300, kRocks = 220, kAsteroidMeshes = 20, kMoved = 100;
constexpr float kRayLength = 300, kHalfRockField = 1000;

// Draws the battlefield from a fixed seed, so every run gets the same sequence of numbers. Each
// draw moves the generator on: one more call anywhere shifts everything drawn after it.
class RockDice {
 public:
  float Within(float from, float to) { return std::uniform_real_distribution<float>(from, to)(generator_); }
  Vec3 InField() {
    // Braces evaluate from left to right, which fixes the order of the three draws.
    return {Within(-kHalfRockField, kHalfRockField), Within(0, 500), Within(-kHalfRockField, kHalfRockField)};
  }
  // The point comes from a cube before it is normalized, so directions towards the corners are a
  // little more frequent. Both sides get the same rays, so this favours neither.
  Vec3 Direction() { return Normalized({Within(-1, 1), Within(-1, 1), Within(-1, 1)}); }

 private:
  std::mt19937 generator_{11};
};

// A lumpy ball of 1,280 triangles.
std::shared_ptr<Mesh> Asteroid(RockDice& dice) {
  // 21 rings leave 20 bands of 32 squares with two triangles each, which makes 1,280.
  constexpr int kRings = 21, kSpokes = 32;
  const float radius = dice.Within(15, 60);
  auto mesh = std::make_shared<Mesh>();
  for (int ring = 0; ring < kRings; ++ring) {
    for (int spoke = 0; spoke < kSpokes; ++spoke) {
      // The first and last rings are the poles: down is 0 or pi, the sine is about 0, and their 32
      // points fall on the axis, apart only in height.
      const float down = float(ring) / (kRings - 1) * kPi, around = float(spoke) / kSpokes * 2 * kPi;
      const float height = radius * dice.Within(0.85f, 1.15f);
      mesh->positions.push_back(
          Vec3(std::sin(down) * std::cos(around), std::cos(down), std::sin(down) * std::sin(around)) * height);
    }
  }
  auto& corners = mesh->submeshes.emplace_back();
  for (uint32_t ring = 0; ring + 1 < kRings; ++ring) {
    for (uint32_t spoke = 0; spoke < kSpokes; ++spoke) {
      // The remainder closes the ring: spoke 31 is joined to spoke 0 and not to the first point of
      // the next ring.
      const uint32_t a = ring * kSpokes + spoke, b = ring * kSpokes + (spoke + 1) % kSpokes;
      // The corners run so that (b - a) x (a + kSpokes - a) points outwards. The order matters,
      // because rays are meant to strike front faces.
      for (const uint32_t corner : {a, b, a + kSpokes, b, b + kSpokes, a + kSpokes}) corners.push_back(corner);
    }
  }
  return mesh;
}

// 20,000 triangles of hills.
std::shared_ptr<Mesh> Terrain() {
  constexpr uint32_t kCells = 100;
  auto mesh = std::make_shared<Mesh>();
  for (uint32_t z = 0; z <= kCells; ++z) {
    for (uint32_t x = 0; x <= kCells; ++x) {
      // Maps the grid to the whole field: x = 0 gives -1000, x = 50 gives 0 and x = 100 gives
      // 1000.
      const Vec2 place = (Vec2(x, z) / float(kCells) * 2.0f - 1.0f) * kHalfRockField;
      mesh->positions.push_back({place.x, 60 * std::sin(place.x / 90) * std::cos(place.y / 120), place.y});
    }
  }
  auto& corners = mesh->submeshes.emplace_back();
  for (uint32_t z = 0; z < kCells; ++z) {
    for (uint32_t x = 0; x < kCells; ++x) {
      // A row has kCells + 1 = 101 points, one more than its cells, so b is the point one row
      // further: for x = 0 and z = 1, a is 101 and b is 202.
      const uint32_t a = z * (kCells + 1) + x, b = a + kCells + 1;
      // Both triangles are wound so that their front faces up.
      for (const uint32_t corner : {a, b, b + 1, a, b + 1, a + 1}) corners.push_back(corner);
    }
  }
  return mesh;
}

// One set of places, meshes and rays for both sides, so that they do the same work. A single
// RockDice fills the lists in turn: changing kBoxes changes the rocks and the rays as well.
struct Battlefield {
  std::vector<std::pair<Vec3, Vec3>> boxes;  // place and size
  std::vector<std::shared_ptr<Mesh>> meshes;
  std::vector<Vec3> asteroids;
  std::shared_ptr<Mesh> terrain = Terrain();
  std::vector<Ray> rays;

  Battlefield() {
    RockDice dice;
    for (int i = 0; i < kBoxes; ++i)
      boxes.emplace_back(dice.InField(), Vec3(dice.Within(5, 40), dice.Within(5, 20), dice.Within(5, 60)));
    for (int i = 0; i < kAsteroidMeshes; ++i) meshes.push_back(Asteroid(dice));
    for (int i = 0; i < kRocks; ++i) asteroids.push_back(dice.InField());
    for (int i = 0; i < kRays; ++i) rays.push_back({dice.InField(), dice.Direction()});
  }
  static const Battlefield& Get() {
    // Built at the first call, which both sides make before their timed loops, and then kept until
    // the process ends.
    static const Battlefield field;
    return field;
  }
};

// Odd rounds stand 3 units further along z and even rounds stand at the start, so boxes move every
// round yet never drift away, however many rounds are run.
Vec3 MovedPlace(Vec3 place, int round) {
  return place + Vec3(0, 0, round % 2 ? 3 : 0);
}

void LayerRays(benchmark::State& state) {
  const Battlefield& field = Battlefield::Get();
  std::vector<SceneObject*> boxes;
  for (const auto& [place, size] : field.boxes) {
    SceneObject& object = SceneObject::Create("box");
    object.Place().SetPosition(place);
    object.Add<BoxCollider>().SetSize(size);
    boxes.push_back(&object);
  }
  for (size_t i = 0; i < field.asteroids.size(); ++i) {
    SceneObject& object = SceneObject::Create("asteroid");
    object.Place().SetPosition(field.asteroids[i]);
    // The 220 rocks share 20 meshes: rock 25 takes mesh 5.
    object.Add<MeshCollider>().SetMesh(field.meshes[i % kAsteroidMeshes]);
  }
  SceneObject::Create("terrain").Add<MeshCollider>().SetMesh(field.terrain);
  int round = 0, hits = 0;
  for (auto _ : state) {
    ++round;
    // Moving is part of the timed round, so the price of keeping the colliders up to date is
    // counted along with the rays.
    for (size_t i = 0; i < kMoved; ++i) boxes[i]->Place().SetPosition(MovedPlace(field.boxes[i].first, round));
    RayHit hit;
    hits = 0;
    for (const Ray& ray : field.rays) hits += Physics::Raycast(ray, kRayLength, Layers::kAll, hit);
  }
  // The count of the last round, to be held against the other side's: a clear difference would
  // mean that the two do not solve the same task. Odd and even rounds have boxes in different
  // places, so a small one can come from the number of rounds.
  state.counters["hits"] = hits;
  Scenes::TakeDownAll();
}

btVector3 ToBullet(Vec3 v) {
  return {v.x, v.y, v.z};
}

void BulletRays(benchmark::State& state) {
  const Battlefield& field = Battlefield::Get();
  btDefaultCollisionConfiguration configuration;
  btCollisionDispatcher dispatcher(&configuration);
  btDbvtBroadphase broadphase;
  btCollisionWorld world(&dispatcher, &broadphase, &configuration);
  std::vector<std::unique_ptr<btCollisionObject>> objects;
  std::vector<std::unique_ptr<btCollisionShape>> shapes;
  std::vector<std::unique_ptr<btTriangleIndexVertexArray>> triangles;
  const auto add = [&](btCollisionShape* shape, Vec3 place) {
    btCollisionObject& object = *objects.emplace_back(std::make_unique<btCollisionObject>());
    object.setCollisionShape(shape);
    object.setWorldTransform(btTransform(btQuaternion::getIdentity(), ToBullet(place)));
    world.addCollisionObject(&object);
  };
  // Bullet reads corners and positions where they lie in the mesh and makes no copy, so the mesh
  // must stay alive and unchanged; the static Battlefield sees to that. The strides are 12 bytes
  // per triangle and the size of a Vec3 per position.
  const auto addMesh = [&](Mesh& mesh) {
    auto& corners = mesh.submeshes[0];
    triangles.push_back(std::make_unique<btTriangleIndexVertexArray>(
        int(corners.size() / 3), reinterpret_cast<int*>(corners.data()), int(3 * sizeof(uint32_t)),
        int(mesh.positions.size()), &mesh.positions[0].x, int(sizeof(Vec3))));
    return shapes.emplace_back(std::make_unique<btBvhTriangleMeshShape>(triangles.back().get(), true)).get();
  };
  // Bullet wants half the size: a box 40 wide is given as 20. Boxes go in before anything else, so
  // that objects[i] is field.boxes[i] in the loop that moves them.
  for (const auto& [place, size] : field.boxes)
    add(shapes.emplace_back(std::make_unique<btBoxShape>(ToBullet(size * 0.5f))).get(), place);
  std::vector<btCollisionShape*> asteroids;
  // One shape for each mesh, shared by the rocks that use it, so each tree of triangles is built
  // once.
  for (const auto& mesh : field.meshes) asteroids.push_back(addMesh(*mesh));
  for (size_t i = 0; i < field.asteroids.size(); ++i) add(asteroids[i % kAsteroidMeshes], field.asteroids[i]);
  add(addMesh(*field.terrain), Vec3(0));

  int round = 0, hits = 0;
  for (auto _ : state) {
    ++round;
    for (size_t i = 0; i < kMoved; ++i) {
      objects[i]->getWorldTransform().setOrigin(ToBullet(MovedPlace(field.boxes[i].first, round)));
      // Setting the transform does not tell the broadphase. Without this call rays would still
      // look for the box where it stood before.
      world.updateSingleAabb(objects[i].get());
    }
    hits = 0;
    for (const Ray& ray : field.rays) {
      // rayTest takes two ends and not a direction with a length, so the far end is worked out 300
      // units along the ray.
      const btVector3 from = ToBullet(ray.origin), to = ToBullet(ray.At(kRayLength));
      btCollisionWorld::ClosestRayResultCallback nearest(from, to);
      // Bullet would otherwise also report triangles struck from behind, as by a ray that starts
      // beneath the hills.
      nearest.m_flags |= btTriangleRaycastCallback::kF_FilterBackfaces;
      world.rayTest(from, to, nearest);
      hits += nearest.hasHit();
    }
  }
  state.counters["hits"] = hits;
}

const bench::Comparison rays("20,000 rays through a battlefield", 1.05, LayerRays, BulletRays);

}  // namespace
}  // namespace engine
