#include "quests/screens/QuestLogWindow.h"

#include "economy/stations/TransportLines.h"
#include "graphics/Text3D.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/JobPieces.h"
#include "quests/story/QuestLog.h"

namespace game {
namespace {

void PrintEntry(Area& list, const std::string& icon, const std::string& text, Tone tone) {
  Area row = list;
  const Area sign = row.Left(0.4f, 0.1f);
  Text3D& entry = Build::Paragraph(row, text, {.tone = tone});
  const float lineHeight = entry.format.LineHeight();
  Build::Icon(sign.At({0, 1}, {0.32f, lineHeight}), icon, tone == Tone::text ? Tone::second : tone);
  list.Top(lineHeight * float(JobPieces::LinesOf(entry, row.Width())), 0.04f);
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
  Area list = Build::ScrollList(JobPieces::Renew(lines, Area(Object(), size), "Lines")).content;
  const float room = list.Height();
  for (const std::string& objective : QuestLog::GetObjectives())
    PrintEntry(list, "window/minus", objective, Tone::text);
  if (const IQuestPtr job = Quest::GetCurrentQuest()) PrintEntry(list, "map/job", job->GetQuestLog(), Tone::accent);
  if (TransportLines::HasPirates()) PrintEntry(list, "window/warning", "tTransportLog", Tone::danger);
  if (list.Height() == room && Quest::IsEnabled()) Build::Paragraph(list, "tQuestLogEmpty", {.tone = Tone::second});
}

}  // namespace game
