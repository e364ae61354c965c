// Lets a ship that the player protects hold out longer than one that he hunts: on his side, its hull and all its
// systems have a multiple of their hit points.
#pragma once

#include "combat/hulls/eParty.h"
#include "scene/Behaviour.h"

namespace game {

class Ward : public engine::Behaviour {
  BEHAVIOUR(Ward, Behaviour)

 public:
  void SetParty(eParty party);  // the first time, before its systems have added their hit points to the hull's

  int strength = 1;  // so many times the hit points

 private:
  bool isStrong_ = false;
};

}  // namespace game
