// A placeholder: fetches another object to its place, once, and goes.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ChangeParentPosition : public engine::Behaviour {
  BEHAVIOUR(ChangeParentPosition, Behaviour)

 public:
  void OnStart() override { Run(Fetch()); }

  engine::Ref<engine::SceneObject> parentObject;  // none: its own parent
  float delay = 0;                                // seconds

 private:
  engine::Routine Fetch();
};

}  // namespace game
