// A module of a branching station. The next one joins at its child "_Slot".
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Station_B_Sector : public engine::Behaviour {
  BEHAVIOUR(Station_B_Sector, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
