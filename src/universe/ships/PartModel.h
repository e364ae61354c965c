// Shows the model of a weapon or a turret, built with its ship or when it first comes to life. The guns of a turret go
// on its child "Barrel".
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class PartModel : public engine::Behaviour {
  BEHAVIOUR(PartModel, Behaviour)

 public:
  void Show();
  void OnCreate() override { Show(); }

  std::string model;
};

}  // namespace game
