// For scenery that needs the room of the asteroid field: the field is switched off when this comes.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RemoveBigAsteroids : public engine::Behaviour {
  BEHAVIOUR(RemoveBigAsteroids, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
