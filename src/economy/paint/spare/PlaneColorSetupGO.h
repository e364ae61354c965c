// Lets an object carry a ship's paint.
#pragma once

#include "economy/paint/PlaneColorSetup.h"
#include "scene/Behaviour.h"

namespace game {

class PlaneColorSetupGO : public engine::Behaviour {
  BEHAVIOUR(PlaneColorSetupGO, Behaviour)

 public:
  PlaneColorSetup cSetup;
};

}  // namespace game
