/*
 * Puts together the page of jobs and the inbox, and the objects that feed them. The post office
 * comes first, so quests and letters exist before the windows that show them. Then the page is
 * built and handed to the inbox, because a letter about new jobs leads back to it. The windows are
 * joined by references set here, as none of them looks for the others.
 */
#include "quests/screens/BuildJobs.h"

#include "economy/screens/BaseScreens.h"
#include "graphics/Text3D.h"
#include "quests/inbox/Inbox.h"
#include "quests/inbox/InboxMsgSender.h"
#include "quests/inbox/RewardedVideo.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/InboxDetailsWindow.h"
#include "quests/screens/InboxListWindow.h"
#include "quests/screens/JobPieces.h"
#include "quests/screens/NewInboxMessage.h"
#include "quests/screens/QuestInfoWindow.h"
#include "quests/screens/QuestLogWindow.h"
#include "quests/screens/QuestsListWindow.h"
#include "quests/screens/ReputationWindow.h"
#include "quests/story/CorporateHelpEvents.h"
#include "quests/story/CorporateStory.h"
#include "scenery/behaviours/presenting/ShakeIcon.h"

namespace game {
namespace {

SceneObject& BuildJobsPage(BaseScreens& base) {
  // Room for six lines of the log, with 1.2 for what surrounds them.
  constexpr float kLogHeight = 1.2f + 6 * QuestLogWindow::kLineHeight;
  Area page = base.Page(Door::jobs, "tUI_Jobs");
  // Taken while the page still has its full width: Left and Right below cut their columns off it.
  const Area middle = page.Middle({base.IsNarrow() ? 6.5f : BaseScreens::kColumn, page.Height()});
  const Area left = page.Left(BaseScreens::kColumn);
  Area right = page.Right(BaseScreens::kColumn);
  // Top cuts the log's part off the column, and the reputation gets what is left.
  QuestLogWindow::Create(JobPieces::Column(right.Top(kLogHeight), "base/quest_log", "tQuestLog"));
  ReputationWindow::Create(JobPieces::Column(right, "base/reputation", "tReputation"));
  QuestInfoWindow& details = QuestInfoWindow::Create(middle, base.IsNarrow());
  QuestsListWindow::Create(JobPieces::Column(left, "base/jobs", "tJobMarket")).questInfoWindow = details;
  return page.Object();
}

void BuildInbox(BaseScreens& base, SceneObject& jobsPage) {
  const Area screen = base.Overlay(Door::inbox);
  auto& list = Build::Spot(screen, "Letters").Add<InboxListWindow>();
  auto& details = Build::Spot(screen, "Letter").Add<InboxDetailsWindow>();
  // The list and the letter share one screen and take turns, so the letter stays hidden until
  // Setup shows it.
  details.Object().SetActive(false);
  list.room = details.room = screen.Size();
  // Closing the list hides this whole screen and not just the list.
  list.screen = screen.Object();
  list.questsWindow = jobsPage;
  list.detailsWindow = details;
  details.listWindow = list.Object();

  Text3D& count = Build::Badge(base.Tile(Door::inbox), "0", FrameLook::danger);
  // The behaviours go on the number's parent, the badge, so that they act on the frame and the
  // number together.
  count.Object().Parent()->Add<NewInboxMessage>().count = count;
  count.Object().Parent()->Add<ShakeIcon>().shakeAngle = 14;
}

// They read the loaded game as they are made, and the letters stand in this order.
void BuildPostOffice(SceneObject& hangar) {
  SceneObject& office = SceneObject::Create("Jobs and letters");
  office.Add<Quest>();
  office.Add<Inbox>();
  office.Add<RewardedVideo>().windowToShowAfterWideo = hangar;
  office.Add<CorporateStory>();
  office.Add<InboxMsgSender>();
  office.Add<CorporateHelpEvents>();
}

}  // namespace

void BuildJobsAndInbox(BaseScreens& base) {
  BuildPostOffice(base.Hangar().Object());
  // The page is an argument here, so it is complete before the inbox starts.
  BuildInbox(base, BuildJobsPage(base));
}

}  // namespace game
