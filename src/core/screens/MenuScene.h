// "menu": the main menu with its screens, over a lit planet.
#pragma once

namespace game {

void BuildMenuScene();

}  // namespace game
