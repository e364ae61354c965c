/*
 * Fetches the quest log's text anew whenever the window is enabled, and tells the text's object.
 */
#include "quests/QuestLogWindow.h"

#include "graphics/Text3D.h"
#include "quests/QuestLog.h"

namespace game {

BEHAVIOUR_TABLE(QuestLogWindow) {
  table.Fields<&QuestLogWindow::tm>();
}

void QuestLogWindow::OnEnable() {
  if (!tm) return;
  tm->text = QuestLog::GetText(false);
  tm->Object().Send("TextChanged");
}

}  // namespace game
