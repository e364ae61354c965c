// Removes its object by chance, so that copies differ.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RandomDelete : public engine::Behaviour {
  BEHAVIOUR(RandomDelete, Behaviour)

 public:
  void OnCreate() override;

  int deleteChancePercent = 50;
};

}  // namespace game
