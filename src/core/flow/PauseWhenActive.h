// Pauses the game while its object is active.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PauseWhenActive : public engine::Behaviour {
  BEHAVIOUR(PauseWhenActive, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace game
