// Destroys its hull after one to five seconds: the turrets of a wreck go up one by one.
#pragma once

#include "combat/hulls/Hull.h"

namespace game {

class RandomTimeHullDestroy : public engine::Behaviour {
  BEHAVIOUR(RandomTimeHullDestroy, Behaviour)

 public:
  void OnStart() override;

 private:
  engine::Routine DestroySoon();

  engine::Ref<Hull> hull;
};

}  // namespace game
