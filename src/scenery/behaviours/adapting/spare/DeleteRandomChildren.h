// Removes all children of its object, unless there is only one.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteRandomChildren : public engine::Behaviour {
  BEHAVIOUR(DeleteRandomChildren, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
