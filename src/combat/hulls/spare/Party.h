// A mark without behaviour, for objects that belong to a side.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Party : public engine::Behaviour {
  BEHAVIOUR(Party, Behaviour)
};

}  // namespace game
