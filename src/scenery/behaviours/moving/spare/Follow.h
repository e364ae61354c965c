// Keeps its object at the place of another.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Follow : public engine::Behaviour {
  BEHAVIOUR(Follow, Behaviour)

 public:
  void OnFrame() override;

  engine::Ref<engine::SceneObject> target;
};

}  // namespace game
