// Stand-in: it opens nothing until the panels of the kinds are there.
#include "editor/graph/canvas/LogicEditorNodeInspector.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodeInspector) {}

void LogicEditorNodeInspector::Show(Passed) {
  Repaint();
}
void LogicEditorNodeInspector::Repaint() {
  HideOther(this);
}

}  // namespace game
