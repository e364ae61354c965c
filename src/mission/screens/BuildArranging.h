// The window in which the player moves the flight's controls.
#pragma once

#include "ui/common/Common.h"

namespace game {

// Gives each item a placeholder that looks as it does now, and puts it where the player left it. The result is hidden:
// switched on, it pauses the flight until it is closed.
SceneObject& BuildArranging(Camera& camera, const std::vector<SceneObject*>& movable);

}  // namespace game
