// Removes its object where the player is docked at a fleet of their own.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteOnPlayerStation : public engine::Behaviour {
  BEHAVIOUR(DeleteOnPlayerStation, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
