// A ship on the sea. A warship takes a place in the formation of its side and steers round the track that it is given;
// a boat is moved by its TrackVehicleBoat. Both tell their wakes how fast they are.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class Hull;
class TrackVehicleBoat;

class Ship : public engine::Behaviour {
  BEHAVIOUR(Ship, Behaviour)

 public:
  void InitTrack(std::vector<engine::Vec3> loop, float speed, float turn);  // nothing with fewer than two points
  Hull* GetHull() const { return hull.Get(); }
  float GetSpeed() const;

  void OnStart() override;
  void OnFrame() override;

  bool boat = false;
  float moveSpeed = 0;  // units a second
  float turnSpeed = 0;  // degrees a second, with the goal abeam

 private:
  engine::Vec3 WayToGoal() const;

  engine::Ref<Hull> hull;
  std::vector<engine::Vec3> track;
  size_t nodeIdx = 0;  // the goal
  engine::Ref<TrackVehicleBoat> boatV;
};

}  // namespace game
