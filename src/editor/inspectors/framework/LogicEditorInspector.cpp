/*
 * Opens a panel on a node, collects what was changed as dirty flags, and reports them when the
 * panel is disabled. Open sets the node and its title, then calls Prepare and Repaint of the
 * derived class. Changed repaints and marks, but tells the manager nothing yet.
 */
#include "editor/inspectors/framework/LogicEditorInspector.h"

#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicEditorNodeHelper.h"
#include "graphics/Text3D.h"
#include "ui/help/SimpleNodeHelperButton.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorInspector) {}

// Panels whose InspectingType is null are passed over, as are those that are no
// LogicEditorInspector.
LogicEditorInspector* LogicEditorInspector::Find(const LogicKind& type) {
  for (auto entry = inspectors.rbegin(); entry != inspectors.rend(); ++entry) {
    auto* const panel = dynamic_cast<LogicEditorInspector*>(entry->Get());
    if (panel && panel->InspectingType() && type.Is(*panel->InspectingType())) return panel;
  }
  return nullptr;
}

void LogicEditorInspector::OnEnable() {
  LevelEditorInspector::OnEnable();
  dirtyFlags = NodeDirtyFlags::None;
}

void LogicEditorInspector::OnDisable() {
  // Asked before the base call, which may deactivate the object itself and so make the answer
  // false.
  const bool isLeft = GoesWithTheScene();
  LevelEditorInspector::OnDisable();
  // The flags are cleared even if they are then not reported, so they cannot leak into the next
  // element.
  const NodeDirtyFlags flags = std::exchange(dirtyFlags, NodeDirtyFlags::None);
  if (flags == NodeDirtyFlags::None || isLeft || !LogicEditorManager::IsValid()) return;
  // A tap on another node makes that one current before this panel closes.
  LogicEditorManager::AlterChange(node ? node : LogicEditorManager::CurrentNode, flags);
}

Area LogicEditorInspector::Frame(const Area& room, PanelShape shape) {
  const Area area = BuildPanel::Frame(room, *this, head, shape);
  head.helper->Object().SetActive(true);
  return area;
}

// Call it after Frame, which switches the help button on. The area is a copy, so the caller's
// keeps its size.
void LogicEditorInspector::Explain(Area rest, Letters size) {
  rest.Top(0, 0.1f);
  explanation = Build::Paragraph(rest.Inside({0.1f, 0}), "", {size, Tone::second});
  head.helper->Object().SetActive(false);
}

void LogicEditorInspector::Open(Ref<LogicEditorNode> shown) {
  node = shown;
  LevelEditorInspector::Show();
  if (node) {
    head.Show(LogicEditorNodeHelper::GetNodeTitle(*node), node->icon);
    if (explanation) BuildPanel::Write(*explanation, LogicEditorNodeHelper::GetNodeDescription(*node));
  }
  Prepare();
  Repaint();
}

void LogicEditorInspector::Changed() {
  Repaint();
  SetDirty();
}

}  // namespace game
