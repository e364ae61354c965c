/*
 * Pushes large ships apart through a shared table of up to 32 of them. OnFrame gathers a push from
 * each neighbour that is too near, turns it back at the height limits, moves the ship and lets the
 * push fade. Each ship moves only itself, so two movable ones both give way.
 */
#include "combat/squadrons/BigShipKeepDistanse.h"

#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"
#include "state/player/Player.h"

namespace game {
namespace {

constexpr float kAboveFloor = 200, kBelowCeiling = 300, kFloorOverGround = 200;
constexpr float kPush = 20;           // units a second gained in a second, where two clearances just touch
constexpr float kPushFromLimit = 10;  // units a second

}  // namespace

BEHAVIOUR_TABLE(BigShipKeepDistanse) {
  table.Fields<&BigShipKeepDistanse::distance, &BigShipKeepDistanse::stationary>();
}

void BigShipKeepDistanse::Register(BigShipKeepDistanse& t) {
  // Slots of destroyed ships are empty again and get reused.
  const auto free = std::ranges::find_if(ts, [](const auto& entry) { return !entry; });
  if (free != ts.end()) *free = t;
}

void BigShipKeepDistanse::StationOrTerrain() {
  minH = kFloorOverGround;
}

void BigShipKeepDistanse::OnCreate() {
  minH = PlaneBody::minH + kAboveFloor;
  time = engine::Time::Now() + engine::Random::Float(3.7f, 4.2f);
}

void BigShipKeepDistanse::OnStart() {
  if (Player::IsDockedToBase()) return engine::SceneObject::Destroy(this);
  Register(*this);
  pb = Object().Get<PlaneBody>();
  if (pb) pb->DisableColissionCheck();
  if (Location::HasTerrain()) StationOrTerrain();
}

void BigShipKeepDistanse::OnFrame() {
  if (stationary || time > engine::Time::Now()) return;
  time = engine::Time::Now() + engine::Random::Float(0.7f, 1.2f);
  for (const engine::Ref<BigShipKeepDistanse>& other : ts)
    if (other && other != this && other->distance >= distance / 3) KeepAwayFrom(*other);

  const float height = Place().Position().y;
  if (height < minH && force.y < 0) {
    force.y = kPushFromLimit;
  } else if (height > PlaneBody::maxH - kBelowCeiling && force.y > 0) {
    force.y = -kPushFromLimit;
  }
  Place().Move(force * engine::Time::Delta());
  // Without new pushes the force drops to about a third in a second, so 20 units a second take
  // some three seconds to fall to 1.
  force -= force * engine::Time::Delta();
  // Cancels the pause set above, so that the ship moves in every frame while its push exceeds 1
  // unit a second.
  if (glm::dot(force, force) > 1) time = 0;
}

void BigShipKeepDistanse::KeepAwayFrom(const BigShipKeepDistanse& other) {
  const engine::Vec3 away = Place().Position() - other.Place().Position();
  const float gap = glm::length(away), clearance = distance + other.distance;
  if (gap > clearance) return;
  const engine::Vec3 dir = gap > 0 ? away / gap : engine::Random::OnUnitSphere();
  // Grows as the gap shrinks: with two clearances of 300, a gap of 600 gives 20 units a second per
  // second, and one of 300 gives 40. The lower bound of 1 avoids a division by zero.
  force += dir * (clearance / std::max(gap, 1.0f)) * engine::Time::Delta() * kPush;
  if (pb && pb->sii) pb->sii->trottle = 0;
}

}  // namespace game
