// Its object exists only in the hangar.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteOnMission : public engine::Behaviour {
  BEHAVIOUR(DeleteOnMission, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
