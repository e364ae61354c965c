// A module of a ground station. The next one joins at its child "_Slot".
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Station_G_Sector : public engine::Behaviour {
  BEHAVIOUR(Station_G_Sector, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
