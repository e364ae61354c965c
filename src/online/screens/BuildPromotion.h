// The makers' other games in the main menu: a panel in a corner, the list that it opens, and a game's details. The
// panel is hidden while the configuration names no file of games.
#pragma once

#include "ui/builders/Build.h"

namespace game {

void BuildPromotion(Camera& camera, const Area& mainScreen);

}  // namespace game
