// Lets its text show the name of the station where the player is docked, and a second one what kind of place it is. Of
// a ship that has left meanwhile, the place remains.
#pragma once

#include "ui/common/Common.h"

namespace game {

class StationName : public Behaviour {
  BEHAVIOUR(StationName, Behaviour)

 public:
  void OnStart() override;

  Ref<Text3D> type;
};

}  // namespace game
