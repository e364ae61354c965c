/*
 * Reads the setting at its start; after a later change CapFPS must be called again.
 */
#include "scenery/behaviours/presenting/Cap_FPS.h"

#include "core/services/MUI_data.h"
#include "graphics/Screen.h"

namespace game {

BEHAVIOUR_TABLE(Cap_FPS) {}

void Cap_FPS::CapFPS() {
  engine::Screen::SetFrameRateCap(MUI_data::Get(eCheck::cap30FPS) ? 30 : 60);
}

}  // namespace game
