// The hangar's own panels, and the screens on which ships are cared for.
#pragma once

#include "economy/screens/BaseScreens.h"

namespace game {

class PlayerShipsInBase;

void BuildHangarPanels(BaseScreens& base, PlayerShipsInBase& ships);  // first: it makes the tiles of all doors
void BuildBaseMenu(BaseScreens& base, Camera& camera);                // last: the star map lies over all

}  // namespace game
