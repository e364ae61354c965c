/*
 * Passes the hit point and the drag vector on to OnMove's listeners with each Move.
 */
#include "editor/graph/canvas/spare/LevelEditorMovable.h"

#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorMovable) {}

void LevelEditorMovable::Move() {
  OnMove(MUI_Input::hitPointMUI, MUI_Input::vDrag);
}

}  // namespace game
