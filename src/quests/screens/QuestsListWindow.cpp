/*
 * Shows either the running job with its drop button or a scroll list of offers, and swaps the two
 * when a job starts or ends. Rebuild() decides which, after closing the details and clearing the
 * job letters from the inbox; it remembers the choice in showsJob, which FollowJob() compares at
 * each change of the quest log. Offers are generated once and kept, so reopening the board shows
 * the same list.
 */
#include "quests/screens/QuestsListWindow.h"

#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "mission/dialogue/Question.h"
#include "quests/inbox/Inbox.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/JobPieces.h"
#include "quests/screens/QuestInfoWindow.h"
#include "quests/screens/QuestTag.h"
#include "quests/story/QuestLog.h"
#include "ui/services/Accent.h"

namespace game {
namespace {

constexpr int kDropPenalty = 5;

const char* SpeakerOf(eNation client) {
  if (client == eNation::syndicate) return "#SYNDICATE";
  if (client == eNation::security) return "#DELTA";
  return client == eNation::transport ? "#TRANS" : "#INFO";
}

}  // namespace

BEHAVIOUR_TABLE(QuestsListWindow) {
  table.Fields<&QuestsListWindow::questInfoWindow>();
  table.Operation<&QuestsListWindow::Rebuild>("Rebuild");
  table.Operation<&QuestsListWindow::CancelQuest>("CancelQuest");
}

QuestsListWindow& QuestsListWindow::Create(const Area& place) {
  auto& board = Build::Spot(place, "Offers").Add<QuestsListWindow>();
  board.size = place.Size();
  return board;
}

void QuestsListWindow::OnEnable() {
  QuestLog::changed.Add(this, &QuestsListWindow::FollowJob);
  // Cancel() clears this only after its question is answered; left set, it would make the drop
  // button do nothing.
  isAsking = false;
  Rebuild();
}

void QuestsListWindow::OnDisable() {
  QuestLog::changed.Remove(this, &QuestsListWindow::FollowJob);
}

void QuestsListWindow::FollowJob() {
  if (showsJob != Quest::IsQuestActive()) Rebuild();
}

void QuestsListWindow::Rebuild() {
  if (questInfoWindow) questInfoWindow->Hide();
  Inbox::RemoveMessagesOfType(InboxMessage::eType::jobs);
  const Area place = JobPieces::Renew(tags, Area(Object(), size), "QUESTS_LIST");
  showsJob = Quest::IsQuestActive();
  showsJob ? ShowActiveQuest(place) : ShowOffers(place);
  // The buttons have just been replaced, so the controller's selection above has to learn of the
  // new ones.
  if (auto* const navigation = Object().GetUpwards<ControllerSelectionWindow>()) navigation->OnChangedContents();
}

void QuestsListWindow::ShowActiveQuest(Area place) {
  place.Right(0.15f, 0);
  Build::Paragraph(place.Top(1.9f), Trl::GetFormat("tQuestIsActive", Accent(Quest::GetCurrentQuest()->GetTitle())));
  Build::Button(place.Top(0.96f), {.text = "tUI_DropJob", .icon = "window/close", .look = FrameLook::danger},
                {this, &QuestsListWindow::CancelQuest});
}

void QuestsListWindow::ShowOffers(const Area& place) {
  if (!quests) quests.emplace().Generate_Quests();
  if (quests->GetQuestsList().empty()) {
    Build::Paragraph(place.Inside({0.05f, 0.1f}), "tUI_NoJobs", {.tone = Tone::second});
    return;
  }
  Build::List list = Build::ScrollList(place);
  for (const IQuestPtr& offer : quests->GetQuestsList())
    QuestTag::Create(list.content.Top(QuestTag::lineHeight), offer).questInfoWindow = questInfoWindow;
}

void QuestsListWindow::CancelQuest() {
  if (Quest::IsQuestActive() && !isAsking) Run(Cancel());
}

Routine QuestsListWindow::Cancel() {
  // CancelQuest() has checked that a job runs, so there is one to read here.
  const IQuestPtr job = Quest::GetCurrentQuest();
  // The first line names the speaker, as in "#DELTA" for a job of security; the question follows
  // below.
  const std::string words = fmt::format("{}\n{}", SpeakerOf(job->GetNation()),
                                        Trl::GetFormat("tD_CancelQuest", std::to_string(kDropPenalty)));
  isAsking = true;
  const bool agreed = co_await Question(words, Question::destructive);
  isAsking = false;
  // The job may have ended while the question stood open, so the penalty of 5 falls only on the
  // job that was asked about.
  if (agreed && job == Quest::GetCurrentQuest()) Quest::CancelQuest(kDropPenalty);
}

}  // namespace game
