// Gives a module of a station its body when it is created: the model, its joints, its collider and the places for its
// turrets. Modules can be destroyed one by one, so none is merged with the station.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class StationModule : public engine::Behaviour {
  BEHAVIOUR(StationModule, Behaviour)

 public:
  void OnCreate() override;

  std::string model;

 private:
  void LeaveHulk() const;
};

}  // namespace game
