// Does, while the fade still hides the flight scene, what would make it stutter later: builds the models of waves still
// to come, bakes the pictures of effects and of the star map, and shows every mesh and shader to the graphics card
// once.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class FlightWarmUp : public engine::Behaviour {
  BEHAVIOUR(FlightWarmUp, Behaviour)

 public:
  // Stocks effects and shots, wraps the radio's lines, and builds the search trees of all that stands in the scene.
  static void PrepareForBattle();

  void OnCreate() override;
  void OnStart() override { Run(WhenSceneStands()); }

 private:
  engine::Routine WhenSceneStands();
};

}  // namespace game
