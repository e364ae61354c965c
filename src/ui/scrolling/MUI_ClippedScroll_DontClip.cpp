/*
 * Lists isOverlay in the behaviour's table; there is no logic here.
 */
#include "ui/scrolling/MUI_ClippedScroll_DontClip.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ClippedScroll_DontClip) {
  table.Fields<&MUI_ClippedScroll_DontClip::isOverlay>();
}

}  // namespace game
