// Drives round a track, from the waypoint after the nearest one on. It keeps its height.
#pragma once

#include "scenery/ground/Track.h"

namespace game {

class TrackVehicle : public engine::Behaviour {
  BEHAVIOUR(TrackVehicle, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  engine::Ref<Track> track;  // none: the first one of the scene
  engine::Ref<engine::SceneObject> node;
  float speed = 10;      // units a second
  float turnSpeed = 90;  // degrees a second, with the waypoint abeam
};

}  // namespace game
