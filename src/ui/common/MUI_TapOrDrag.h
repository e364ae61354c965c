// Marks a movable that is tapped as well: a finger may tremble a little on it before its press becomes a drag.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_TapOrDrag : public Behaviour {
  BEHAVIOUR(MUI_TapOrDrag, Behaviour)
};

}  // namespace game
