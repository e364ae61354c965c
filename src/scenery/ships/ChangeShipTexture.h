// Puts all that stands below its object into the paints of a nation. Squadrons send "SetNationColor" to their ships.
#pragma once

#include "scene/Behaviour.h"
#include "state/nations/eNation.h"

namespace game {

class ChangeShipTexture : public engine::Behaviour {
  BEHAVIOUR(ChangeShipTexture, Behaviour)

 public:
  void SetNationColor(eNation n);

  eNation nation = eNation::player;
};

}  // namespace game
