// Takes the player back into flight when the station of the hangar scene is no more.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RestoreFromDestroyedStation : public engine::Behaviour {
  BEHAVIOUR(RestoreFromDestroyedStation, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
