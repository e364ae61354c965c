/*
 * Steers a warship round a closed loop of waypoints: each frame it turns towards the goal and
 * moves straight ahead, so that it sails curves. OnStart hands a warship to its formation, which
 * may answer with InitTrack; without a track OnFrame does no more than check the hull.
 */
#include "combat/squadrons/Ship.h"

#include "combat/hulls/Hull.h"
#include "combat/squadrons/ShipFormation.h"
#include "scene/Time.h"
#include "scenery/ground/TrackVehicleBoat.h"

namespace game {
namespace {

constexpr float kGoalReached = 300;  // distance
constexpr float kDeadAstern = 0.1f;  // sine of the angle within which a goal behind gets the full rudder

}  // namespace

BEHAVIOUR_TABLE(Ship) {
  table.Fields<&Ship::boat, &Ship::moveSpeed, &Ship::turnSpeed>();
}

void Ship::OnStart() {
  hull = Object().GetUpwards<Hull>();  // none on a boat that is only scenery
  if (boat) {
    boatV = Object().Get<TrackVehicleBoat>();
  } else {
    // The hull has to be looked up before this, as the formation reads the ship's side from it.
    ShipFormation::Register(*this);
  }
}

void Ship::InitTrack(std::vector<engine::Vec3> loop, float speed, float turn) {
  if (loop.size() < 2) return;
  track = std::move(loop);
  moveSpeed = speed;
  turnSpeed = turn;
  // The formation lists the waypoint nearest to itself first, so the ship heads for the second.
  nodeIdx = 1;
}

float Ship::GetSpeed() const {
  return boatV ? boatV->GetSpeed() : moveSpeed;
}

engine::Vec3 Ship::WayToGoal() const {
  // Height is left out, so a waypoint above or below the ship can still be reached.
  return (track[nodeIdx] - Place().Position()) * engine::Vec3(1, 0, 1);
}

void Ship::OnFrame() {
  if (hull && !hull->IsAlive()) return engine::SceneObject::Destroy(this);
  if (track.empty()) return;
  if (glm::length(WayToGoal()) < kGoalReached) nodeIdx = (nodeIdx + 1) % track.size();
  const engine::Vec3 goal = Place().DirectionFromWorld(engine::Normalized(WayToGoal()));
  float rudder = goal.x;
  // With the goal dead astern goal.x is close to 0 and the ship would sail on away from it. A sine
  // of 0.05 becomes 1 here, and -0.05 becomes -1.
  if (std::abs(rudder) < kDeadAstern && goal.z < 0) rudder = rudder < 0 ? -1 : 1;
  Place().RotateLocally({0, rudder * turnSpeed * engine::Time::Delta(), 0});
  Place().Move(Place().Forward() * moveSpeed * engine::Time::Delta());
}

}  // namespace game
