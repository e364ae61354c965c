// The first scene, with what lives as long as the game, and "CloudSave", through which the game comes to its menu.
#pragma once

namespace game {

void BuildLaunchScene();
void BuildSecondGameScene();  // says that the game is running already, and ends
void BuildCloudScene();

}  // namespace game
