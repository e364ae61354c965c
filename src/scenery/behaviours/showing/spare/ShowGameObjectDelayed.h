// Switches objects on some seconds after its start.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class ShowGameObjectDelayed : public engine::Behaviour {
  BEHAVIOUR(ShowGameObjectDelayed, Behaviour)

 public:
  void OnStart() override { Run(ShowLater()); }

  int delayInSeconds = 3;
  std::vector<engine::Ref<engine::SceneObject>> objectToShow;

 private:
  engine::Routine ShowLater();
};

}  // namespace game
