/*
 * Edits one flag of the action through a switch, whose text and position Repaint() takes from that
 * flag. StateChanged() stores the flag before it has the node's lines recoloured, and reports the
 * change last.
 */
#include "editor/inspectors/world/LE_LI_NodeActivate.h"

#include "core/services/Trl.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/model/LogicEditorNode.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_NodeActivate) {}

void LE_LI_NodeActivate::Furnish(const Area& room) {
  Area area = Frame(room);
  setTo = BuildPanel::Switch(area, {this, &Self::StateChanged});
  Explain(area);
}

void LE_LI_NodeActivate::Repaint() {
  setTo.Show(Trl::Get(action->setTo ? "tEnableNode" : "tDisableNode"), action->setTo);
}

void LE_LI_NodeActivate::StateChanged(bool state) {
  action->setTo = state;
  if (node) LogicNodeDrawer::UpdateNodeLinesColor(*node);
  Changed();
}

}  // namespace game
