// The base's page about the station itself: its modules, building more, its transport lines, and buying it.
#pragma once

#include "economy/screens/BaseScreens.h"

namespace game {

void BuildStation(BaseScreens& base);

}  // namespace game
