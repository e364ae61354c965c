// Sets the scene's light from all around whenever it is switched on.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SetAmbientLight : public engine::Behaviour {
  BEHAVIOUR(SetAmbientLight, Behaviour)

 public:
  void OnEnable() override;

  engine::Color color;
};

}  // namespace game
