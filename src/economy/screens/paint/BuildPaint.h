// The base's page on which the shown ship gets its colours and decals.
#pragma once

#include "economy/screens/BaseScreens.h"

namespace game {

void BuildPaint(BaseScreens& base);

}  // namespace game
