// Raises its object in the hangar, where ships hover over the pad.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PlaneStand : public engine::Behaviour {
  BEHAVIOUR(PlaneStand, Behaviour)

 public:
  static void LetHover(engine::SceneObject& ship);  // at once, as high as its model needs

  void OnStart() override { Raise(); }

  float y = 1.84f;
  float angle = 0;  // degrees about its x axis

 private:
  void Raise();

  bool isRaised = false;
};

}  // namespace game
