/*
 * Turns a destroyed ship into a falling wreck and offers the blast and contact helpers that parts
 * share. SetupWreck finds the hidden wreck below the ship, and Setup cuts it loose with the ship's
 * speed, direction and smoke, then throws off some of its children as PlanePart objects. From then
 * on OnFrame spins it downwards until a solid contact or height zero leads to Bum, which shows the
 * crash, releases the smoke and destroys the object.
 */
#include "flight/ship/PlaneDestroyed.h"

#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "flight/ship/PlanePart.h"
#include "flight/ship/PlaneSmoke.h"
#include "mission/effects/FX_Effect.h"
#include "physics/Layers.h"
#include "physics/SphereCollider.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"

namespace game {

using engine::Layers;
using engine::Random;
using engine::SceneObject;
using engine::Vec3;

namespace {

PlaneDestroyed* FindWreck(const SceneObject& ship) {
  for (const SceneObject* child : ship.Children()) {
    if (auto* wreck = child->Get<PlaneDestroyed>()) return wreck;
    for (const SceneObject* grandchild : child->Children())
      if (auto* wreck = grandchild->Get<PlaneDestroyed>()) return wreck;
  }
  return nullptr;
}

}  // namespace

BEHAVIOUR_TABLE(PlaneDestroyed) {
  table.Fields<&PlaneDestroyed::explGround>();
}

bool PlaneDestroyed::SetupWreck(PlaneBody* plane) {
  PlaneDestroyed* const wreck = plane ? FindWreck(plane->Object()) : nullptr;
  if (wreck) wreck->Setup(*plane);
  return wreck != nullptr;
}

void PlaneDestroyed::Setup(PlaneBody& plane) {
  speed = plane.speed;
  smoke = plane.smoke;
  // Detached before the angles are read, so the world angles taken here are also the local ones
  // that OnFrame sets.
  Object().SetParent(nullptr);
  const Vec3 angles = Place().Euler();
  // Brings the angle into -180..180: a climb read as 350 becomes -10, and OnFrame's test against
  // 70 still lets the nose drop.
  pitch = engine::DeltaAngle(0, angles.x);
  heading = angles.y;
  roll = angles.z;
  Object().SetActive(true);
  // Must come before the wreck is destroyed, as parts that are still children would go with it.
  LoseParts();
  if (smoke) smoke->Attach(Object());
  FeelContacts(Object());
  if (Random::Int(0, 10) < 5) Run(ExplodeLater());
}

// The child after one that breaks off moves up and is passed over, so some always stay.
void PlaneDestroyed::LoseParts() {
  for (int i = 0; i < Object().ChildCount(); ++i) {
    if (Random::Int(0, 10) >= 5) continue;
    SceneObject& part = *Object().Child(i);
    const Vec3 outwards = part.Place().Position() - Place().Position();
    // Parts fly apart by their distance from the middle: one that sits 10 units to the side leaves
    // at 30 units a second, on top of nine tenths of the wreck's speed.
    part.Add<PlanePart>().Setup(outwards * 3.0f + Place().Forward() * speed * 0.9f);
  }
}

// A second blast in the air, 0.6 to 1 second after the start. It doesn't end the wreck, which
// falls on.
engine::Routine PlaneDestroyed::ExplodeLater() {
  co_await engine::Seconds(double(Random::Float(0.6f, 1)));
  ShowDriftingBlast(eFX::planeExplosion, Object(), speed);
}

void PlaneDestroyed::OnFrame() {
  const float dt = engine::Time::Delta();
  if (pitch < 70) pitch += 15 * dt;
  roll += 300 * dt;
  Place().SetLocalEuler({pitch, heading, roll});
  speed += 0.2f * dt;
  Place().Move(Place().Forward() * speed * dt);
  if (Place().Position().y < 0) Bum();
}

void PlaneDestroyed::OnTriggerEnter(engine::Collider& other) {
  if (IsSolid(other)) Bum();
}

void PlaneDestroyed::Bum() {
  // A contact and the height test can both lead here; the second call must not show another crash.
  if (Object().IsDying()) return;
  ShowCrash(explGround, Place().Position(), kSplashHeight);
  // Lets go of the smoke first, since Attach has made it a child that would vanish with the wreck.
  if (smoke) smoke->Detatch();
  SceneObject::Destroy(&Object());
}

void PlaneDestroyed::ShowDriftingBlast(eFX kind, const SceneObject& source, float speed) {
  const engine::Transform& place = source.Place();
  if (FX_Effect* const blast = FX_Effect::Get(kind, place.Position(), place.Forward() * speed)) blast->Rotate(&source);
}

void PlaneDestroyed::ShowCrash(eFX kind, Vec3 at, float splashHeight) {
  // Over terrain, anything that ends below splashHeight gets a fountain at height 0, whatever kind
  // was asked for. Elsewhere kind decides, and none shows nothing.
  if (at.y < splashHeight && Location::HasTerrain()) {  // space has no sea
    FX_Effect::Get(eFX::waterBigExplosion, {at.x, 0, at.z});
  } else if (kind != eFX::none) {
    FX_Effect::Get(kind, at);
  }
}

void PlaneDestroyed::FeelContacts(SceneObject& object) {
  object.SetLayer(Layers::kHull);
  auto& sphere = object.Add<engine::SphereCollider>();
  sphere.SetTrigger(true);
  // Dividing by the scale keeps the sphere at about one unit in the world: at scale 0.5 the radius
  // is 2. The lower bound avoids a division by zero.
  sphere.SetRadius(1 / std::max(object.Place().LocalScale().x, 0.001f));
}

bool PlaneDestroyed::IsSolid(const engine::Collider& other) {
  // FeelContacts puts wrecks and parts on the hull layer, so they pass through each other and
  // through ships instead of bursting at the moment they separate.
  const int layer = other.Object().Layer();
  return !other.IsTrigger() && !other.Object().IsDying() && layer != Layers::kHull && layer != Layers::kDebris;
}

}  // namespace game
