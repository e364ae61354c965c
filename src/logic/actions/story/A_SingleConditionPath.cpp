/*
 * Deactivates each node that holds an action with this fork number, found by searching the actions
 * of all nodes.
 */
#include "logic/actions/story/A_SingleConditionPath.h"

#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"

namespace game {

LOGIC_KIND(A_SingleConditionPath)

void A_SingleConditionPath::LogicAction_Execute() {
  // 0 is the value before a number is given; without this return, such paths would close one
  // another.
  if (ID == 0) return;
  const auto isSameFork = [this](const LogicActionPtr& action) {
    const auto* path = dynamic_cast<const A_SingleConditionPath*>(action.get());
    return path && path->ID == ID;
  };
  for (const LogicNodePtr& node : LogicManager::GetNodes())
    if (std::ranges::any_of(node->actions, isSameFork)) node->isActive = false;
}

std::string A_SingleConditionPath::Save() const {
  return FieldText(ID);
}
void A_SingleConditionPath::Load(std::string_view save) {
  ReadField(save, ID);
}

}  // namespace game
