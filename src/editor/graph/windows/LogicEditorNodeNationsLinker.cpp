/*
 * Marks the nodes that refer to a nation and shows a notice with a close button on the canvas.
 * MarkNodes resets the node materials, selects what FetchNodes finds for review, then shows the
 * notice and moves the view to the first hit. Create has to run before that, as it fills the
 * static instance MarkNodes shows. Hiding the notice ends in OnDisable, which resets the materials
 * again.
 */
#include "editor/graph/windows/LogicEditorNodeNationsLinker.h"

#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "ui/builders/BuildParts.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodeNationsLinker) {}

void LogicEditorNodeNationsLinker::Create(const Area& canvas) {
  constexpr float kWidth = 8, kZoomButtons = 3.4f;  // those stand in the left corner
  // Moves the notice right just far enough to miss the zoom buttons: on a canvas 12 wide it is 4 +
  // 3.4 - 6 = 1.4, and from a width of 14.8 on it is 0.
  const float clearOfCorner = std::max(kWidth / 2 + kZoomButtons - canvas.Width() / 2, 0.0f);
  const Area place = canvas.At({0, -1}, {kWidth, parts::Sizes().button}).Moved({clearOfCorner, 0});
  Area notice(parts::Child(place, "Nodes of a nation", -1), place.Size());
  instance = notice.Object().Add<LogicEditorNodeNationsLinker>();
  Build::Frame(notice, FrameKind::row, FrameLook::hint);
  Build::CloseButton(notice.Right(notice.Height(), 0), {instance.Get(), &LogicEditorNodeNationsLinker::Close});
  Build::Label(notice.Inside({0.3f, 0.04f}), "tUI_NationMarked", {Letters::row, Tone::information});
}

std::vector<Ref<LogicEditorNode>> LogicEditorNodeNationsLinker::FetchNodes(eNation nation) {
  std::vector<Ref<LogicEditorNode>> nodes;
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes()) {
    const auto element = std::dynamic_pointer_cast<ILogicNationRef>(node->LogicRef());
    // The cast gives null for logic that names no nation, and such nodes are left out.
    if (element && std::ranges::count(element->GetNationRef(), nation) > 0) nodes.push_back(node);
  }
  return nodes;
}

void LogicEditorNodeNationsLinker::MarkNodes(eNation nation) {
  LogicNodeDrawer::SetDefaultMaterial();
  Ref<LogicEditorNode> first;
  // Taken by value, because the loop may replace it with the node of its group.
  for (Ref<LogicEditorNode> node : FetchNodes(nation)) {
    if (node->nodeGroup && node->nodeGroup->editorNode)
      node = node->nodeGroup->editorNode;  // it stands for its members
    node->SetSelection(LogicEditorNode::SelectType::Review);
    if (!first) first = node;
  }
  // Without a hit the notice is not opened and the view stays where it is.
  if (!first || !instance) return;
  instance->Object().SetActive(true);
  if (auto* const view = first->Object().GetUpwards<CanvasView>())
    view->LookAt(Vec2(first->Place().LocalPosition()), view->Zoom());
}

void LogicEditorNodeNationsLinker::OnDisable() {
  LogicNodeDrawer::SetDefaultMaterial();
  Close();  // also when the canvas is left
}

}  // namespace game
