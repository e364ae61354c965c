// Removes its object where there is no atmosphere. Belongs into the template of a place, which is made once that is
// known.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ShowInAtmosphereLocation : public engine::Behaviour {
  BEHAVIOUR(ShowInAtmosphereLocation, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
