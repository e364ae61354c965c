#include "flight/pad/ControllerSelectionWindow.h"

namespace game {

BEHAVIOUR_TABLE(ControllerSelectionWindow) {}

void ControllerSelectionWindow::SelectObject(engine::SceneObject* go) {
  if (!go || (go->IsActiveInHierarchy() && go->IsWithin(Object()))) selected = go;
}

}  // namespace game
