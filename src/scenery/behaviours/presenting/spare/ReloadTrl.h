// A mark for objects with translated texts. It does nothing.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ReloadTrl : public engine::Behaviour {
  BEHAVIOUR(ReloadTrl, Behaviour)
};

}  // namespace game
