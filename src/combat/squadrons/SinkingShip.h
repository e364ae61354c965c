// Lets a wreck roll over and sink, and removes it once it is out of sight.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SinkingShip : public engine::Behaviour {
  BEHAVIOUR(SinkingShip, Behaviour)

 public:
  void OnStart() override { Run(Sink()); }

 private:
  engine::Routine Sink();
};

}  // namespace game
