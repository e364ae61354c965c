// Stands in the hangar scene: while it is there, the player is docked.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class IsDocked : public engine::Behaviour {
  BEHAVIOUR(IsDocked, Behaviour)

 public:
  static bool InHangar() { return bool(instance); }
  void OnCreate() override { instance = this; }

  static inline engine::Ref<IsDocked> instance;
};

}  // namespace game
