// "base": the player is docked, and the ship stands in the hangar.
#pragma once

namespace game {

void BuildBaseScene();

}  // namespace game
