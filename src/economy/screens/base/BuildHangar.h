// The hangar's own panels, and the screens on which ships are cared for.
#pragma once

#include "economy/screens/BaseScreens.h"

namespace game {

class PlayerShipsInBase;

void BuildHangarPanels(BaseScreens& base, PlayerShipsInBase& ships);  // first: it makes the tiles of all doors
void BuildUpgrades(BaseScreens& base);
void BuildEquipment(BaseScreens& base);
void BuildShipShop(BaseScreens& base, PlayerShipsInBase& ships);
void BuildSkills(BaseScreens& base);
void BuildBaseMenu(BaseScreens& base, Camera& camera);  // last: what it opens lies over all

// The name of the shown ship between the arrows that lead to the player's other ships.
void BuildShipPager(const Area& area);
// A hidden window with the parked ships, for the star map.
SceneObject& BuildParkedShips(const Area& screen);

}  // namespace game
