// The panel of a new line in the quest log. Unlike the others it changes its action only when it closes, or when the
// game is put away.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/world/LE_LI_QuestLogInput.h"
#include "logic/actions/story/A_QuestLog_Add.h"

namespace game {

class LE_LI_QuestLog : public LogicEditorInspectorOf<A_QuestLog_Add> {
  BEHAVIOUR(LE_LI_QuestLog, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void Save() { Hide(); }
  void Hide() override;  // however it is closed, what was typed is kept
  void OnPutAway() override;

 private:
  void Prepare() override { input->SetText(action->GetName()); }
  bool Store();  // false when nothing was changed

  Ref<LE_LI_QuestLogInput> input;
};

}  // namespace game
