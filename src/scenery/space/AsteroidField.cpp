/*
 * Fills the field once at the start, unless the scene has a RemoveBigAsteroids, which switches it
 * off instead. AddRock makes both kinds of rock, and ScatterRock sets them out along their spiral.
 * The rocks stay children of the field, where Clear looks for them, so it has an effect only after
 * OnStart.
 */
#include "scenery/space/AsteroidField.h"

#include "base/Random.h"
#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/space/AsteroidRotator.h"
#include "scenery/space/RemoveBigAsteroids.h"

namespace game {
namespace {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

constexpr int kSpiralDegrees = 1080, kInnermostRock = 800;

void ScatterRock(engine::Transform& rock, int pitch, int yaw, int distance, float scale) {
  // The order matters: the first turn only aims the rock, so that its forward axis gives the
  // place, and the last one turns it on the spot.
  rock.RotateLocally(Vec3(pitch, yaw, 0));
  rock.SetLocalPosition(rock.Forward() * float(distance));
  rock.SetLocalScale(rock.LocalScale() * scale);
  rock.RotateLocally(Vec3{Random::Int(0, 40), Random::Int(0, 360), Random::Int(0, 360)});
}

}  // namespace

BEHAVIOUR_TABLE(AsteroidField) {
  table.Fields<&AsteroidField::bigNum, &AsteroidField::smallNum, &AsteroidField::bigScale, &AsteroidField::smallScale,
               &AsteroidField::prefabBig, &AsteroidField::prefabSmall, &AsteroidField::matBig,
               &AsteroidField::matSmall>();
}

void AsteroidField::RemoveBigAstroids() {
  if (instance) instance->Object().SetActive(false);
}

void AsteroidField::Clear(Vec3 middle, float radius) const {
  constexpr float kLongestAxis = 1.5f;  // of a rock, in its scale
  for (SceneObject* rock : Object().Children()) {
    const engine::Transform& place = rock->Place();
    // A rock of scale 80 counts as 120 in radius, so a ball of 100 clears it from less than 220
    // away.
    if (glm::distance(place.Position(), middle) < radius + place.LocalScale().x * kLongestAxis) rock->SetActive(false);
  }
}

void AsteroidField::OnStart() {
  if (SceneObject::FindFirst<RemoveBigAsteroids>()) return Object().SetActive(false);  // it came before the field
  // Empty entries must go first, as the placing dereferences the entries and divides by their
  // number.
  std::erase(prefabBig, nullptr);
  std::erase(prefabSmall, nullptr);
  if (!prefabBig.empty()) PlaceBig();
  if (!prefabSmall.empty()) PlaceSmall();
}

void AsteroidField::PlaceBig() {
  const int first = Random::Int(0, int(prefabBig.size()));
  for (int i = 0; i < bigNum; ++i) {
    SceneObject& rock = AddRock(*prefabBig[size_t(first + i) % prefabBig.size()], matBig);
    const int pitch = Random::Int(-25, 25);
    // Multiplying before dividing keeps the angles even: of 20 rocks, each is 54 degrees and 1700
    // / 20 = 85 units on from the last, out to 2415.
    ScatterRock(rock.Place(), pitch, kSpiralDegrees * i / bigNum, kInnermostRock + i * (1700 / bigNum),
                float(bigScale) * Random::Float(0.8f, 1.22f));
    rock.Add<AsteroidRotator>();
  }
}

void AsteroidField::PlaceSmall() {
  const int first = Random::Int(0, int(prefabSmall.size()));
  for (int i = 0; i < smallNum; ++i) {
    SceneObject& rock = AddRock(*prefabSmall[size_t(first + i) % prefabSmall.size()], matSmall);
    // With 200 rocks the step is 2000 / 200 = 10, so the random part can swap the order of
    // neighbours.
    const int pitch = Random::Int(-40, 40), distance = kInnermostRock + Random::Int(-150, 250) + i * (2000 / smallNum);
    ScatterRock(rock.Place(), pitch, kSpiralDegrees * i / smallNum, distance,
                float(smallScale) * Random::Float(0.8f, 1.5f));
  }
}

SceneObject& AsteroidField::AddRock(const SceneObject& prefab, const engine::MaterialPtr& material) {
  SceneObject& rock = SceneObject::CopyAt(prefab, Vec3(0), engine::kNoTurn, &Object());
  auto& renderer = rock.GetOrAdd<engine::MeshRenderer>();
  renderer.SetMaterial(material);
  rock.SetLayer(engine::Layers::kHull);
  rock.Add<engine::MeshCollider>().SetMesh(renderer.mesh);
  return rock;
}

}  // namespace game
