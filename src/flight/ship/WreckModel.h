// Gives a wreck its looks in the moment in which it appears: its ship's own mesh and paint, cut into a body, two wings
// and a nose, which can break off.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class WreckModel : public engine::Behaviour {
  BEHAVIOUR(WreckModel, Behaviour)

 public:
  void OnCreate() override;

  engine::Ref<engine::SceneObject> ship;
};

}  // namespace game
