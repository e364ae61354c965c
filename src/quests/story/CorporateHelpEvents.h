// The syndicate looks after its friends: shortly after docking it may give fuel, ammunition, repairs or a little money
// to one who needs it, once an hour. The hour of the game says which of the four.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class CorporateHelpEvents : public engine::Behaviour {
  BEHAVIOUR(CorporateHelpEvents, Behaviour)

 public:
  void OnStart() override { Run(Help()); }

 private:
  engine::Routine Help();
};

}  // namespace game
