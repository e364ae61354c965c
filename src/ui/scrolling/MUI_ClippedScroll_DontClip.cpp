#include "ui/scrolling/MUI_ClippedScroll_DontClip.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ClippedScroll_DontClip) {}

}  // namespace game
