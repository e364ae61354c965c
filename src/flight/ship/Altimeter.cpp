/*
 * Finds the ground with rays cast straight down, at most 2000 units long.
 */
#include "flight/ship/Altimeter.h"

#include "flight/ship/Masks.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"

namespace game {
namespace {

constexpr float kAltimeterRange = 2000;

std::optional<float> GroundBelow(engine::Vec3 point) {
  engine::RayHit hit;
  if (!engine::Physics::Raycast({point, -engine::kUp}, kAltimeterRange, Masks::groundLayerMask, hit)) return {};
  return hit.point.y;
}

}  // namespace

float Altimeter::Height(const engine::Transform& ship) {
  // Calls within a tenth of a second share one result, even if the ship has moved since.
  if (engine::Time::Now() - lastGetHTime < 0.1) return lastGetH;
  lastGetHTime = engine::Time::Now();
  const std::optional<float> ground = Location::HasTerrain() ? GroundBelow(ship.Position()) : std::nullopt;
  lastGetH = ground ? ship.Position().y - *ground : kAltimeterRange;
  return lastGetH;
}

float Altimeter::GroundAhead(const engine::Transform& ship, float front) {
  if (!Location::HasTerrain()) return -1000;
  // For a level ship the ray runs from height 2001 down to 1, so lower ground is not met and
  // counts as 0.
  const engine::Vec3 above(ship.Position().x, kAltimeterRange + 1, ship.Position().z);
  return GroundBelow(above + ship.Forward() * front).value_or(0);
}

}  // namespace game
