// The page of jobs, the inbox and the job's path on the star map, as a player works them.
#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/GoldManager.h"
#include "graphics/MeshRenderer.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/JobWorld.h"
#include "quests/inbox/Inbox.h"
#include "quests/inbox/RewardedVideo.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/screens/InboxListWindow.h"
#include "quests/screens/QuestInfoWindow.h"
#include "quests/screens/QuestMapPath.h"
#include "quests/screens/QuestTag.h"
#include "quests/story/CorporateStory.h"
#include "quests/story/QuestLog.h"
#include "state/nations/Reputation.h"
#include "universe/screens/StarMap.h"

namespace game {
namespace {

using Letter = InboxMessage::eType;

// Keeps the order of the list, so ElementsAre also checks which letter stands first.
std::vector<Letter> LettersInInbox() {
  std::vector<Letter> kinds;
  for (const InboxMessagePtr& letter : Inbox::GetList()) kinds.push_back(letter->type);
  return kinds;
}

class JobScreens : public ScreenLook {
 protected:
  // Without the hangar behind it, which has a test of its own.
  void TapInInbox(const std::string& control, const std::string& name) {
    SceneObject& hangar = *SceneObject::Find("Base");
    EXPECT_TRUE(game->Tap(control)) << control;
    hangar.SetActive(false);
    game->StepSeconds(0.5);
    Look(name);
    hangar.SetActive(true);
  }
};

// Goes through the same screens in each language: the inbox, the job page, offers of every kind,
// and then the pages of a running job.
TEST_P(JobScreens, HaveRoomForTheirTexts) {
  // The fixture already has a game of its own, so the world is furnished without making a
  // JobWorld, which would bring a second one.
  JobWorld::Furnish({eShip::P_fighter_A});
  CorporateStory::EnableSecurity();
  Reputation::Set(eNation::syndicate, 4);
  QuestLog::Add("a", "Dock at Evening Market and ask for the mechanic");
  QuestLog::Add("b", "Optional: buy a better ship");
  Player::Save();
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    game->Start(SceneName::base);
    game->StepSeconds(1.5);
    TapInInbox("window/mail", "inbox");
    Tap(Trl::Get("tNewJobsAvailabe"), "jobs");
    const Ref<QuestInfoWindow> details = SceneObject::FindAll<QuestTag>().at(0)->questInfoWindow;
    // A place for one more row in the parent of the details, so each offer is seen as a row and in
    // full at the same time.
    const Area spare(*details->Object().Parent(), {4.77f, QuestTag::lineHeight});
    // Each kind gets two draws, as 0 and 1 both halve to the first kind, 2 and 3 to the second. A
    // kind that cannot be generated at the moment is passed over.
    for (int kind = 0; kind < 2 * int(QType::num); ++kind) {
      const IQuestPtr job = QuestFactory::CreateNewQuest(QType(kind / 2));
      if (!job->Generate()) continue;
      details->SetQuest(job);
      SceneObject& row = QuestTag::Create(spare, job).Object();
      game->Step(2);
      Look("offer_" + engine::NameOf(QType(kind / 2)));
      // The next row takes the same place, so this one has to be gone at once.
      SceneObject::DestroyNow(&row);
    }
    // Turns an offer into the running job, whose title is the letter to tap below.
    game->Tap(Trl::Get("tUI_Accept"));
    Dialogue::Close();
    TapInInbox("window/mail", "inbox_job");
    TapInInbox(Quest::GetCurrentQuest()->GetTitle(), "letter");
    // One escape leaves the letter and the next one the inbox, which brings back the button for
    // the jobs.
    game->PressKey(engine::Key::escape);
    game->PressKey(engine::Key::escape);
    Tap(Trl::Get("tUI_Jobs"), "job_running");
    Quest::Cancel();
    // Saves that the job is gone, so the next language starts without one.
    Player::Save();
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, JobScreens, ScreenLook::Sizes(), ScreenLook::NameOfSize);

// Takes, looks up and drops a job without a single tap. On each new page everything that can be
// used must also be reached by the pad.
TEST(JobPage, IsWorkedWithAPad) {
  JobWorld world;
  engine::GameDriver& game = world.game;
  world.Dock("Home");
  ASSERT_TRUE(ChooseByPad(game, "Jobs"));
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty());
  ASSERT_TRUE(ChooseByPad(game, "Offer"));
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty());
  game.PressKey(engine::Key::escape);
  // Escape closes only the details of the offer; the board behind them stays open.
  EXPECT_TRUE(game.Shows("Job board") && !game.Shows("Accept"));
  ASSERT_TRUE(ChooseByPad(game, "Offer") && ChooseByPad(game, "Accept"));
  world.Read();

  ASSERT_TRUE(ChooseByPad(game, "window/mail"));
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty());
  // Deleting the letter does not end the job, which is still there to be dropped a few lines
  // further down.
  ASSERT_TRUE(ChooseByPad(game, Quest::GetCurrentQuest()->GetTitle()) && ChooseByPad(game, "Delete"));
  EXPECT_THAT(LettersInInbox(), testing::Not(testing::Contains(Letter::currentJob)));
  game.PressKey(engine::Key::escape);
  ASSERT_TRUE(ChooseByPad(game, "Jobs") && ChooseByPad(game, "Drop job") && ChooseByPad(game, "Yes"));
  // With the job dropped, the offers have to be within reach of the pad again.
  EXPECT_TRUE(SelectByPad(game, "Offer"));
}

TEST(JobPage, AnAcceptedJobOutlastsTheGame) {
  JobWorld world;
  world.Dock("Home");
  ASSERT_TRUE(world.game.Tap("Jobs") && world.game.Tap("Offer") && world.game.Tap("Accept"));
  // The test itself does not save after the tap on Accept, and Restart reads the save, so
  // accepting has to write it.
  world.Restart();
  EXPECT_TRUE(Quest::IsQuestActive());
}

TEST(JobPage, SaysWhatIsMissingForACargo) {
  JobWorld world({eShip::P_fighter_A});
  world.Dock("Home");
  ASSERT_TRUE(world.game.Tap("Jobs") && world.game.Tap("Offer"));
  const Ref<QuestInfoWindow> details = SceneObject::FindAll<QuestTag>().at(0)->questInfoWindow;
  for (const bool hasHold : {false, true}) {
    // The first round has only a fighter, the second also a transporter with a hold.
    if (hasHold) Player::AddShipToStation(eShip::P_trasporter_A, "Home");
    for (const QType kind : {QType::cargo, QType::passenger}) {
      const IQuestPtr job = QuestFactory::CreateNewQuest(kind);
      ASSERT_TRUE(job->Generate());
      details->SetQuest(job);
      world.game.Step(2);
      // Of the four combinations only a cargo without a hold brings the warning; a passenger needs
      // none.
      EXPECT_EQ(world.game.Shows("no room for this cargo"), kind == QType::cargo && !hasHold);
    }
  }
}

TEST(JobPage, OpensAtTheNewestGoal) {
  JobWorld world;
  // Keep this below ten goals: "Goal 10" contains "Goal 1", which must not be seen at the end.
  for (int i = 1; i <= 9; ++i) QuestLog::Add(std::to_string(i), fmt::format("Goal {}", i));
  world.Dock("Home");
  ASSERT_TRUE(world.game.Tap("Jobs"));
  world.game.StepSeconds(0.5);
  // The newest goals stand last, so the page has to open scrolled down far enough to hide the
  // first.
  EXPECT_TRUE(world.game.Shows("Goal 4") && world.game.Shows("Goal 9") && !world.game.Shows("Goal 1"));
}

TEST(JobPage, TellsOfNationsAndOfAnEmptyBoard) {
  JobWorld world;
  // With all three clients switched off nobody has a job to offer. This is set before Dock, which
  // saves the world and loads it again.
  Quest::trans = Quest::security = Quest::syndicate = false;
  Nations::SetExist(eNation::green, false);
  Nations::SetEnemy(eNation::player, eNation::red);
  world.Dock("Home");
  world.game.Tap("Jobs");
  for (const std::string text : {"No jobs here", "/100", "15%", "At war"}) EXPECT_TRUE(world.game.Shows(text)) << text;
  EXPECT_FALSE(world.game.Shows(Nations::GetName(eNation::green)));
  EXPECT_NE(Nations::GetColor(eNation::security), Nations::GetColor(eNation::syndicate));
}

TEST(JobPage, ThePathLeadsToTheEnemyNearestToTheConvoy) {
  JobWorld world;
  world.Dock("Home");
  // The map is hidden at this point, so the search has to include objects that are not active.
  StarMap& map = *SceneObject::FindAll<StarMap>(engine::Search::all).at(0);
  // Shows the map just long enough to see whether the path's renderer is on, and hides it again,
  // so it can be asked before and after the job is taken.
  const auto isPathDrawn = [&] {
    map.Show();
    world.game.Step(2);
    const bool isDrawn = SceneObject::FindAll<QuestMapPath>().at(0)->Object().Get<MeshRenderer>()->IsEnabled();
    map.Hide();
    return isDrawn;
  };
  EXPECT_FALSE(isPathDrawn());
  // Asks for a convoy with at least three hunting fleets, numbered from QPrFl_0, so there is a
  // choice of nearest.
  world.Take(QType::escort, "QPrFl_2");
  const FleetPtr convoy = FleetManager::GetFleetByID(JobWorld::JobFleets().at(0));
  const FleetPtr nearest = FleetManager::GetFleetByID("QPrFl_1");
  // The fleet is taken off its place on the map before it gets a position of its own, 15 units
  // from the convoy.
  nearest->spaceLocationID.clear();
  nearest->position = convoy->GetPosition() + Vec3(15, 0, 0);
  // With an escort job the distance is counted from the convoy, although the name speaks of the
  // player.
  EXPECT_EQ(QuestMapPath::FindQuestFleetNearestToPlayer(), nearest);
  EXPECT_TRUE(isPathDrawn());
}

// Follows the letters through a stay: which ones wait on arrival, how a job changes them, and what
// uses them up.
TEST(Inbox, HoldsTheLettersOfOneStay) {
  JobWorld world;
  CorporateStory::EnableSecurity();
  world.Dock("Home");
  EXPECT_THAT(LettersInInbox(), testing::ElementsAre(Letter::corpo, Letter::jobs));
  world.Take(QType::rescue);
  // The boss's letter goes once a job is running, and the job's own papers are added at the end.
  EXPECT_THAT(LettersInInbox(), testing::ElementsAre(Letter::jobs, Letter::currentJob));
  Quest::CancelQuest(5);
  world.game.Tap("window/mail");
  world.game.Tap("New jobs for you");
  // The letter leads to the job board and closes the inbox behind it. It is used up by that, so
  // nothing is left.
  EXPECT_TRUE(world.game.Shows("Surcharge") && !world.game.Shows("Inbox"));
  EXPECT_TRUE(Inbox::IsEmpty());

  // The letters that came with the docking at Mine are gone with the undocking.
  world.Dock("Mine");
  world.Undock();
  EXPECT_TRUE(Inbox::IsEmpty());
  // Replaces everything the station had with an outpost, where no letter about jobs arrives but a
  // boss still writes.
  FleetManager::GetFleetByID("Far")->ships = {{eShip::outpost, 1, 0}};
  world.Dock("Far");
  EXPECT_THAT(LettersInInbox(), testing::ElementsAre(Letter::corpo));
}

TEST(Inbox, TheTradingOfficeKnowsWhoNeedsWhatIsMadeHere) {
  JobWorld world;
  // Home gets a farm to produce something, and Mine is the one station with modules that can use
  // it, so the letter has to name Mine.
  FleetManager::GetFleetByID("Home")->AddShips(eShip::station_A_farm, 1, 0);
  for (const eShip module : {eShip::station_A_habitat, eShip::station_A_clothes_factory, eShip::station_A_lab})
    FleetManager::GetFleetByID("Mine")->AddShips(module, 1, 0);
  world.Dock("Home");
  world.game.Tap("window/mail");
  ASSERT_TRUE(world.game.Tap("Best deal of the day"));
  world.game.Step(2);
  EXPECT_TRUE(world.game.Shows("Mine"));
}

TEST(JobPage, WarnsOfPiratesBehindAConvoy) {
  JobWorld world;
  TransportLines::LoadFromString("Home@Mine@1@1@10|");
  // The id holds both ends of the transport line above, Home and Mine, so the two have to change
  // together.
  QuestHelper::FillRandomFighters(
      *QuestHelper::AddFleet("_TF_Home_Mine_pirates", "P2_o", eFleetState::known, eNation::pirates));
  world.Take(QType::rescue);
  // The match begins with the closing tag of the entry before, so the warning has to stand on a
  // line of its own and in its own colour.
  EXPECT_THAT(QuestLog::GetText(), testing::HasSubstr("</color>\n<color=#FFBBBB>- Pirates hunt your convoy"));
  world.Dock("Home");
  world.game.Tap("Jobs");
  world.game.Step(2);
  EXPECT_TRUE(world.game.Shows("Pirates hunt"));
}

TEST(QuestLog, TheTitleIsTheJobWhereItsPlaceIsHere) {
  JobWorld world;
  QuestLog::Add("where", "Star system: Sol");
  QuestLog::Add("goal", "Come home");
  const std::string job = world.Take(QType::rescue)->GetQuestLog();
  // The title is the first line of the log.
  const auto title = [] { return QuestLog::GetText().substr(0, QuestLog::GetText().find('\n')); };
  // Away from the job's place the campaign's newest goal is the title, even though a job is
  // running.
  EXPECT_THAT(title(), testing::HasSubstr("Come home"));
  EXPECT_GT(QuestLog::GetText().find(job), QuestLog::GetText().find("Star system")) << "it seems to be the job's";
  world.JumpToObjective();
  // At the objective the job takes over the title.
  EXPECT_THAT(title(), testing::HasSubstr(job));
}

TEST(Inbox, AVideoPaysOnlyWhenItWasWatchedToItsEnd) {
  JobWorld world;
  world.Dock("Home");
  // This letter is the offer of the video. It has to outlast a video that was broken off and go
  // with the one that pays.
  Inbox::Add({Letter::ads, "Bank\nCredits"});
  const int offered = RewardedVideo::GetCredits();
  for (const bool isWatched : {false, true}) {
    // Calls what the end of a video would call. The broken-off one comes first, so the same letter
    // is still there to be paid in the second round.
    RewardedVideo::instance->CallbackOnFinishedVideoAdReward(isWatched, eVideoRewardType::normal, 0, 0);
    EXPECT_EQ(GoldManager::Get(), isWatched ? offered : 0);
    EXPECT_EQ(std::ranges::count(LettersInInbox(), Letter::ads), isWatched ? 0 : 1);
  }
}

}  // namespace
}  // namespace game
