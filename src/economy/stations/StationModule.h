// Gives a module of a station its body when it is created: the model, its joints, its collider and the places for its
// turrets. Modules can be destroyed one by one, so none is merged with the station.
#pragma once

#include <optional>
#include <string>

#include "scene/Behaviour.h"

namespace game {

class StationModule : public engine::Behaviour {
  BEHAVIOUR(StationModule, Behaviour)

 public:
  // Builders place a module by its joint, or by the middle of its ring. Radar, pilots and explosions go by an object's
  // origin, so afterwards that moves into the module; all that is seen stays where it is.
  void MoveOriginToMiddle();

  void OnCreate() override;

  std::string model;

 private:
  void LeaveHulk() const;

  std::optional<engine::Vec3> middle;  // from the joint, once the origin was moved there
};

}  // namespace game
