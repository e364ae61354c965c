// One of its object's children, chosen at random, takes the object's place.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteAllButOne : public engine::Behaviour {
  BEHAVIOUR(DeleteAllButOne, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
