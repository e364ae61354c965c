// Sails round a sea track, a little beside its waypoints so that boats do not follow in each other's wake.
#pragma once

#include "scenery/ground/TrackBoat.h"

namespace game {

class TrackVehicleBoat : public engine::Behaviour {
  BEHAVIOUR(TrackVehicleBoat, Behaviour)

 public:
  float GetSpeed() const { return moveSpeed; }

  void OnStart() override;
  void OnFrame() override;

  float moveSpeed = 10;          // units a second
  engine::Ref<TrackBoat> track;  // none: the last one of the scene that belongs to no side
  engine::Ref<engine::SceneObject> node;
  float turnSpeed = 90;  // degrees a second, with the waypoint abeam
  engine::Vec3 offset{0};
};

}  // namespace game
