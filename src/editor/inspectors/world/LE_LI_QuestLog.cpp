/*
 * Carries text between the input field and the action's name. Store() compares both sides trimmed,
 * so space at either end marks nothing dirty, and OnPutAway() calls SaveAll() only when Store()
 * reports a change.
 */
#include "editor/inspectors/world/LE_LI_QuestLog.h"

#include "base/Text.h"
#include "editor/graph/model/LogicEditorManager.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_QuestLog) {}

void LE_LI_QuestLog::Furnish(const Area& room) {
  input = LE_LI_QuestLogInput::Embed(Frame(room), {this, &Self::Save});
}

void LE_LI_QuestLog::Hide() {
  Store();
  LogicEditorInspector::Hide();
}

void LE_LI_QuestLog::OnPutAway() {
  if (Store()) LogicEditorManager::SaveAll();
}

bool LE_LI_QuestLog::Store() {
  const std::string typed(engine::Trim(input->GetText()));  // a Return in passing is no change
  if (!action || typed == engine::Trim(action->GetName())) return false;
  action->SetName(typed);
  SetDirty(NodeDirtyFlags::Name);
  return true;
}

}  // namespace game
