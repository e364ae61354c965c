// What the pilots say when they arrive somewhere.
#pragma once

#include <vector>

#include "mission/sound/eRadio.h"
#include "scene/Behaviour.h"
#include "universe/ships/eShip.h"

namespace game {

class RadioOnStart : public engine::Behaviour {
  BEHAVIOUR(RadioOnStart, Behaviour)

 public:
  static eRadio GetCommentOn(const std::vector<eShip>& enemies);  // on the most remarkable of them

  void OnStart() override { Run(Greet()); }

 private:
  engine::Routine Greet();
};

}  // namespace game
