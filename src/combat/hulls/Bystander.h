// Keeps the hull beside it out of the fight: shots that meet it do their damage, but no turret or missile looks for it,
// and its end earns neither experience nor score. Added after the hull.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Bystander : public engine::Behaviour {
  BEHAVIOUR(Bystander, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
