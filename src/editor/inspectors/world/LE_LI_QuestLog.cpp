#include "editor/inspectors/world/LE_LI_QuestLog.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_QuestLog) {}

void LE_LI_QuestLog::Furnish(const Area& room) {
  input = LE_LI_QuestLogInput::Embed(Frame(room), {this, &Self::Save});
}

void LE_LI_QuestLog::Hide() {
  if (action && action->GetName() != input->GetText()) {
    action->SetName(input->GetText());
    SetDirty(NodeDirtyFlags::Name);
  }
  LogicEditorInspector::Hide();
}

}  // namespace game
