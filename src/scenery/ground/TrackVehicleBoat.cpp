/*
 * Steers a boat from waypoint to waypoint, aiming at a point shifted by an offset that is drawn
 * once at the start and kept for the whole voyage. Without a track it destroys itself; without a
 * waypoint in reach it lies still.
 */
#include "scenery/ground/TrackVehicleBoat.h"

#include "base/Random.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(TrackVehicleBoat) {
  table.Fields<&TrackVehicleBoat::moveSpeed, &TrackVehicleBoat::track, &TrackVehicleBoat::turnSpeed>();
}

void TrackVehicleBoat::OnStart() {
  constexpr float kWidestOffset = 50;
  // Flattening the sphere leaves a shift of at most 50 units, often less, in any direction.
  offset = engine::Random::OnUnitSphere() * engine::Vec3(kWidestOffset, 0, kWidestOffset);
  if (!track)
    for (TrackBoat* const loop : engine::SceneObject::FindAll<TrackBoat>())
      if (!loop->ourShip && !loop->enemyShip) track = loop;
  if (!track) return engine::SceneObject::Destroy(this);
  node = track->GetNextNode(track->FindNearestNode(Object()));
}

void TrackVehicleBoat::OnFrame() {
  constexpr float kReached = 80, kAlmostAstern = 0.1f;
  if (!node || !track) return;
  engine::Transform& place = Place();
  const auto way = [&] { return (node->Place().Position() - place.Position() + offset) * engine::Vec3(1, 0, 1); };
  if (glm::length(way()) < kReached) node = track->GetNextNode(node.Get());
  if (!node) return;
  const engine::Vec3 toward = engine::Normalized(way());
  float steering = glm::dot(toward, place.Right());
  // Dead astern the sine is near 0 and the boat would hardly turn, so it gets full rudder. A
  // waypoint 177 degrees to the right gives 0.05, which becomes 1.
  if (std::abs(steering) < kAlmostAstern && glm::dot(toward, place.Forward()) < 0) steering = steering < 0 ? -1 : 1;
  place.Rotate(steering * turnSpeed * engine::Time::Delta(), engine::kUp);
  place.Move(place.Forward() * moveSpeed * engine::Time::Delta());
}

}  // namespace game
