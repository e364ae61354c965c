// Puts a wormhole into the flight scene when the player is at one that has no gate.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class WormholeLoader : public engine::Behaviour {
  BEHAVIOUR(WormholeLoader, Behaviour)

 public:
  void OnStart() override { Run(PutWormhole()); }

  engine::Ref<engine::SceneObject> wormhole;  // the template; the usual one when none is given

 private:
  engine::Routine PutWormhole();
};

}  // namespace game
