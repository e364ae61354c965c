/*
 * Drives the foam behind and beside a ship by its speed. Create builds only the middle and the
 * right side; SetUp finds the hull and the ship one frame after the start and mirrors the right
 * side to the left. From then on OnFrame passes the speed to Emit, which sets the rate of each
 * system, until Destroyed cuts the wake loose. Systems that are missing are passed over by Churn
 * and Mirror.
 */
#include "mission/effects/Killwater.h"

#include "combat/hulls/Hull.h"
#include "combat/squadrons/Ship.h"
#include "mission/effects/Sprites.h"

namespace game {
namespace {

constexpr float kSlowestWake = 0.4f;  // units a second
constexpr float kBowRate = 2;         // particles for each unit of the way
constexpr float kFoamSeconds = 25;

void Churn(const Killwater::Foam& foam, float rate) {
  if (foam) foam->rate = rate;
}

void Churn(const Killwater::Foam& foam, float rate, float rotation) {
  Churn(foam, rate);
  if (foam) foam->rotation = rotation;
}

Killwater::Foam AddFoam(engine::SceneObject& wake, engine::Vec3 at, float size, float seconds, float outwards) {
  constexpr engine::Vec3 kPuffs{20, 31, 0};  // pictures of Sprites::Fire
  engine::SceneObject& object = engine::SceneObject::Create("Foam", &wake);
  object.Place().SetLocalPosition(at);
  object.Place().SetLocalEuler({0, 90, 0});
  auto& foam = object.Add<engine::ParticleSystem>();
  foam.SetMaterial(Sprites::Fire());
  foam.values = kPuffs;
  foam.flat = true;
  // Nothing is emitted until Emit sets a rate from the ship's speed.
  foam.rate = 0;
  foam.lifetime = seconds;
  foam.speed = outwards;
  foam.size = size;
  foam.endSize = 2;
  return foam;
}

}  // namespace

BEHAVIOUR_TABLE(Killwater) {
  table.Fields<&Killwater::bowRight, &Killwater::bowLeft, &Killwater::center, &Killwater::right, &Killwater::rightEnd,
               &Killwater::rate>();
}

Killwater& Killwater::Create(engine::SceneObject& ship, float length, float width) {
  constexpr float kAboveWater = 1;
  engine::SceneObject& object = engine::SceneObject::Create("Wake", &ship);
  auto& wake = object.Add<Killwater>();
  // The puffs grow with the width, so fewer are needed for the same way: a ship 10 wide gets 0.25
  // for each unit, which at speed 8 is 2 particles a second.
  wake.rate = 2.5f / width;
  wake.center = AddFoam(object, {0, kAboveWater, -length / 2}, 2 * width, 10, 0);
  wake.right = AddFoam(object, {width / 2, kAboveWater, length / 3}, 1.2f * width, 6, 3);
  return wake;
}

engine::Routine Killwater::SetUp() {
  co_await engine::NextFrame();
  if (Hull* hull = Object().GetUpwards<Hull>()) hull->SetDestroyCallback({this, &Killwater::Destroyed});
  // The hull may be anywhere above, but the ship has to be on the direct parent; without it the
  // wake removes itself.
  ship = Object().Parent() ? Object().Parent()->Get<Ship>() : nullptr;
  if (!ship) co_return engine::SceneObject::Destroy(&Object());
  // Copies the right side as it is now, so its settings must be complete before this; later
  // changes to it do not reach the left.
  left = Mirror(right);
  leftEnd = Mirror(rightEnd);
}

Killwater::Foam Killwater::Mirror(const Foam& foam) {
  if (!foam) return nullptr;
  engine::SceneObject& copy =
      engine::SceneObject::CopyAt(foam->Object(), foam->Place().Position(), foam->Place().Turn(), &Object());
  // The copy is made at the place of the original and then flipped across the ship's middle: local
  // (5, 1, 20) becomes (-5, 1, 20).
  copy.Place().SetLocalPosition(copy.Place().LocalPosition() * engine::Vec3(-1, 1, 1));
  const Foam mirrored = copy.Get<engine::ParticleSystem>();
  // The copy keeps the turn of the original, so its particles must run backwards to drift away
  // from the hull.
  mirrored->speedFactor *= -1;
  return mirrored;
}

void Killwater::OnFrame() {
  const float speed = ship ? ship->GetSpeed() : 0;
  Emit(speed < kSlowestWake ? 0 : speed);
}

void Killwater::Emit(float speed) {
  // The foam's rotation is in radians; the left side adds half a turn to the right's.
  const float yaw = Place().Euler().y * engine::kDegrees;
  Churn(right, speed * rate, yaw);
  Churn(rightEnd, speed * rate, yaw);
  Churn(left, speed * rate, yaw + engine::kPi);
  Churn(leftEnd, speed * rate, yaw + engine::kPi);
  Churn(center, speed * rate);
  Churn(bowRight, speed * kBowRate);
  Churn(bowLeft, speed * kBowRate);
}

void Killwater::Destroyed() {
  // Leaves the ship's object first, or the wake would be destroyed together with it.
  Object().SetParent(nullptr);
  // With no ship OnFrame reads a speed of 0, so it cannot start the foam again after the Emit
  // below.
  ship = nullptr;
  Emit(0);
  // The 25 seconds outlast the longest foam that Create makes, which lives for 10.
  engine::SceneObject::Destroy(&Object(), kFoamSeconds);
}

}  // namespace game
