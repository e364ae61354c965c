// Sets its object down on the ground or on the sea, once the place has been built.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class StickToGround : public engine::Behaviour {
  BEHAVIOUR(StickToGround, Behaviour)

 public:
  void Stick();  // where there is no ground, it stays below the sea

  void OnStart() override { Run(StartYielded()); }

  bool boat = false;

 private:
  engine::Routine StartYielded();
  void SetHeight(float height);
};

}  // namespace game
