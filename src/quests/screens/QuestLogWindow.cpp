/*
 * Lists objectives, job and pirate warning in a scroll list that is built anew when the object is
 * enabled and whenever the quest log reports a change. It listens only between OnEnable() and
 * OnDisable(), so a hidden log does no work and catches up when it returns.
 */
#include "quests/screens/QuestLogWindow.h"

#include "core/services/Trl.h"
#include "economy/stations/TransportLines.h"
#include "graphics/Text3D.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/JobPieces.h"
#include "quests/story/QuestLog.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

// One line each, so that six of them are seen together. Only what would be too small to read takes two.
void PrintEntry(Area& list, const std::string& icon, const std::string& text, Tone tone, bool bold = false) {
  constexpr float kSign = 0.3f, kGap = 0.1f, kSmallest = 0.8f;
  const float width = JobPieces::WidthOf(Trl::Get(text), Theme::Get().texts.label);
  // In a list 4 wide, 0.3 + 0.1 goes to the sign and 3.6 is left. Text up to 4.5 wide stays on one
  // line, since 4.5 * 0.8 = 3.6; anything wider gets two.
  const bool isLong = width * kSmallest > list.Width() - kSign - kGap;
  Area row = list.Top(QuestLogWindow::kLineHeight * (isLong ? 2 : 1), 0);
  Build::Icon(row.Left(kSign, kGap).At({0, 1}, {kSign, QuestLogWindow::kLineHeight}), icon,
              tone == Tone::text ? Tone::second : tone);
  const Writing writing{Letters::label, tone, bold};
  isLong ? Build::Paragraph(row, text, writing) : Build::Label(row, text, writing);
}

}  // namespace

BEHAVIOUR_TABLE(QuestLogWindow) {}

void QuestLogWindow::Create(const Area& place) {
  Build::Spot(place, "Objectives").Add<QuestLogWindow>().size = place.Size();
}

void QuestLogWindow::OnEnable() {
  QuestLog::changed.Add(this, &QuestLogWindow::Rebuild);
  Rebuild();
}

void QuestLogWindow::OnDisable() {
  QuestLog::changed.Remove(this, &QuestLogWindow::Rebuild);
}

void QuestLogWindow::Rebuild() {
  const Build::List view = Build::ScrollList(JobPieces::Renew(lines, Area(Object(), size), "Lines"));
  Area list = view.content;
  const float room = list.Height();
  const std::vector<std::string> objectives = QuestLog::GetObjectives();
  // The last objective is in bold; it is told by its address, so the loop has to run over
  // references into the same vector.
  for (const std::string& objective : objectives)
    PrintEntry(list, "window/minus", objective, Tone::text, &objective == &objectives.back());
  if (const IQuestPtr job = Quest::GetCurrentQuest()) PrintEntry(list, "map/job", job->GetQuestLog(), Tone::accent);
  if (TransportLines::HasPirates()) PrintEntry(list, "window/warning", "tTransportLog", Tone::danger);
  // Each entry cuts its height off the list, so an unchanged height means that none was printed.
  if (list.Height() == room && Quest::IsEnabled()) Build::Paragraph(list, "tQuestLogEmpty", {.tone = Tone::second});
  view.view->ScrollToBottom();  // the newest ones, which matter now, stand there
}

}  // namespace game
