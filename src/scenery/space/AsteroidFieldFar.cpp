/*
 * Shows the cached mesh if there is one for this number of rocks. Otherwise Build lays out single
 * rocks in a container, has them merged, caches the result and removes the behaviour.
 */
#include "scenery/space/AsteroidFieldFar.h"

#include "base/Random.h"

namespace game {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(AsteroidFieldFar) {
  table.Fields<&AsteroidFieldFar::num, &AsteroidFieldFar::radius, &AsteroidFieldFar::aScale,
               &AsteroidFieldFar::scaleArr>();
}

void AsteroidFieldFar::OnCreate() {
  if (!RockMaterial()) return;
  // Only num is the key, so a later belt takes over the radius and scales of the first.
  const auto cached = cacheMeshes.find(num);
  if (cached == cacheMeshes.end()) return Build();
  ShowMerged(Object(), cached->second, RockMaterial());
  SceneObject::Destroy(prefabBig[0].Get());
}

void AsteroidFieldFar::Build() {
  constexpr float kSteepest = 60;  // degrees off the belt's plane; half of the rocks are within 15
  SceneObject& container = SceneObject::Create("Rocks", &Object());
  prefabBig[0]->SetParent(&container);
  MakeAtlasCopies(&container);
  const auto first = size_t(Random::Int(0, kLooks));
  for (int j = 0; j < num; ++j) {
    const SceneObject& look = *prefabBig[(first + size_t(j)) % kLooks];
    engine::Transform& rock = SceneObject::CopyAt(look, Vec3(0), engine::kNoTurn, &container).Place();
    const float r = Random::Float(-1, 1);
    // The square keeps its sign and draws the rocks towards the plane: r = -0.5 gives -15 degrees,
    // not -30.
    rock.RotateLocally(Vec3(kSteepest * r * std::abs(r), Random::Int(0, 360), 0));
    rock.SetLocalPosition(rock.Forward() * float(radius + j));
    const float own = scaleArr.empty() ? 1 : scaleArr[size_t(j) % scaleArr.size()];
    rock.SetLocalScale(rock.LocalScale() * aScale * own * Random::Float(0.9f, 1.1f));
    // This roll comes last and leaves the place alone.
    rock.RotateLocally(Vec3(0, 0, Random::Int(0, 360)));
  }
  cacheMeshes[num] = MergeChildren(Object(), num);
  SceneObject::Destroy(this);
}

}  // namespace game
