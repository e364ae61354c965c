// The first scene, with what lives as long as the game.
#pragma once

namespace game {

void BuildLaunchScene();
void BuildSecondGameScene();  // says that the game is running already, and ends

}  // namespace game
