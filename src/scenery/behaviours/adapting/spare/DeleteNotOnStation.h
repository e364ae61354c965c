// Keeps one of two sets of objects: that for stations, or that for other docks and for flights.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class DeleteNotOnStation : public engine::Behaviour {
  BEHAVIOUR(DeleteNotOnStation, Behaviour)

 public:
  void OnStart() override;

  bool outpostIsStation = false;
  std::vector<engine::Ref<engine::SceneObject>> onStation, notOnStation;
};

}  // namespace game
