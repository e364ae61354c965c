// The window of the ship list, hidden. Closing it shows the display again and ends the pause.
#pragma once

#include "ui/common/Common.h"

namespace game {

SceneObject& BuildShipList(Camera& uiCamera, SceneObject& display);

}  // namespace game
