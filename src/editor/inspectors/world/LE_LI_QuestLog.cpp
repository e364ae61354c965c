#include "editor/inspectors/world/LE_LI_QuestLog.h"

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
  if (!action || action->GetName() == input->GetText()) return false;
  action->SetName(input->GetText());
  SetDirty(NodeDirtyFlags::Name);
  return true;
}

}  // namespace game
