#include "quests/screens/QuestLogWindow.h"

#include "graphics/Text3D.h"
#include "quests/story/QuestLog.h"
#include "ui/services/UiMessage.h"

namespace game {

BEHAVIOUR_TABLE(QuestLogWindow) {
  table.Fields<&QuestLogWindow::tm>();
}

void QuestLogWindow::OnEnable() {
  QuestLog::changed.Add(this, &QuestLogWindow::Write);
  Write();
}

void QuestLogWindow::OnDisable() {
  QuestLog::changed.Remove(this, &QuestLogWindow::Write);
}

void QuestLogWindow::Write() {
  if (!tm) return;
  tm->text = QuestLog::GetText(false);
  tm->Object().Send(UiMessage::TextChanged);
}

}  // namespace game
