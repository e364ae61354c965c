// Stand-in: it opens the panels of actions only.
#include "editor/graph/canvas/LogicEditorNodeInspector.h"

#include "editor/graph/model/LogicEditorNode.h"
#include "editor/inspectors/framework/LogicEditorInspector.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodeInspector) {}

void LogicEditorNodeInspector::Show(Passed entity) {
  node = entity.As<LogicEditorNode*>();
  Repaint();
}
void LogicEditorNodeInspector::Repaint() {
  HideOther(this);
  const LogicActionPtr action = node ? node->GetAction() : nullptr;
  if (auto* const panel = action ? LogicEditorInspector::Find(action->GetKind()) : nullptr) panel->Show(Passed(action));
}

}  // namespace game
