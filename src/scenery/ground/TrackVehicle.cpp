/*
 * Steers over the ground plane toward one waypoint at a time and takes the next once it is within
 * 7 units. When no waypoint is in reach at the start, node stays empty and the vehicle stands
 * still.
 */
#include "scenery/ground/TrackVehicle.h"

#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(TrackVehicle) {
  table.Fields<&TrackVehicle::track, &TrackVehicle::speed, &TrackVehicle::turnSpeed>();
}

void TrackVehicle::OnStart() {
  if (!track) track = engine::SceneObject::FindFirst<Track>();
  if (!track) return engine::SceneObject::Destroy(this);
  node = track->GetNextNode(track->FindNearestNode(Object()));
}

void TrackVehicle::OnFrame() {
  constexpr float kReached = 7;
  if (!node || !track) return;
  engine::Transform& place = Place();
  const auto way = [&] { return (node->Place().Position() - place.Position()) * engine::Vec3(1, 0, 1); };
  if (glm::length(way()) < kReached) node = track->GetNextNode(node.Get());
  if (!node) return;
  // The sine of the angle to the waypoint: 30 degrees to the right gives 0.5, which at a turnSpeed
  // of 90 turns it 45 degrees a second.
  const float steering = glm::dot(engine::Normalized(way()), place.Right());
  place.Rotate(steering * turnSpeed * engine::Time::Delta(), engine::kUp);
  place.Move(place.Forward() * speed * engine::Time::Delta());
}

}  // namespace game
