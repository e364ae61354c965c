// "CloudSave": the account's screens. Every launch passes through it, mostly without showing one.
#pragma once

#include "ui/builders/Build.h"

namespace game {

void BuildCloudScene();

// For the main menu: the message that the cloud's game and this one differ. While it is up, all screens that the
// camera has by now are hidden; `main` comes back after it.
void BuildCloudConflictMessage(Camera& camera, SceneObject& main, const Press& openCloud);

}  // namespace game
