/*
 * Sets the active flag of a node that is looked up by its number when the action runs.
 * A_Dialoque_Question uses CheckNode too, to report answers that lead to no node.
 */
#include "logic/actions/story/A_Node_Activate.h"

#include "base/Log.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"

namespace game {

LOGIC_KIND(A_Node_Activate)

void A_Node_Activate::LogicAction_Execute() {
  const LogicNodePtr node = LogicManager::GetNode(id);
  // Without force, a disabled node keeps its state.
  if (!node || (node->disabled && !force)) return;
  node->isActive = setTo;
  if (force) node->disabled = !setTo;
}

void A_Node_Activate::LogicAction_CheckData() const {
  CheckNode(id);
}
void A_Node_Activate::CheckNode(int id) {
  if (!LogicManager::GetNode(id)) engine::Log::Error(fmt::format(" brak node to activate {}", id));
}

std::string A_Node_Activate::Save() const {
  return JoinFields('|', id, setTo);
}
void A_Node_Activate::Load(std::string_view save) {
  ReadFields(save, '|', id, setTo);
}

void A_Node_Activate::LinkDataViaConnections() {
  if (!Node) return;
  const std::vector<int> next = LogicHelper::GetSuccessorIds(*Node);
  // With several edges the first one counts.
  id = next.empty() ? 0 : next.front();
}

}  // namespace game
