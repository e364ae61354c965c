// The long campaign from the main menu on. All of it by real flights takes too long for a test: that is the work of
// the program game_campaign, in benchmarks/campaign.
#include <gmock/gmock.h>

#include "OwnProcess.h"
#include "core/ErrorsOf.h"
#include "core/screens/Scenes.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "journey/Courier.h"
#include "online/OnlineGame.h"
#include "quests/story/QuestLog.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/screens/FleetMapPath.h"

namespace game {
namespace {

using testing::IsEmpty;

// An errand leads to the shop first, and only with the wares to whoever waits for them.
void ExpectOneWay(const std::string&) {
  // Courier calls this through tell before each move and after each fight. The text is ignored, as
  // the state of the game is what gets checked.
  EXPECT_FALSE(Courier::HasObjective("Buy 5") && Courier::HasObjective("all 5"));
  for (const auto& [goal, shop] : {std::pair("Buy 5 medicines", "SS12"), {"Buy 5 ship parts", "SS42"}}) {
    // A shop in another star system is not among the present fleets, so the map cannot point at it
    // yet.
    if (!Courier::HasObjective(goal) || !FleetManager::GetFleetByID(shop)) continue;
    EXPECT_EQ(FleetMapPath::FindFleetSelectedLast()->id, shop);
  }
}

void PlayWithoutFights(engine::GameDriver& game, Courier& courier) {
  // Enemies are destroyed as soon as a fight is polled, but flights, docking and trade still take
  // place.
  courier.GetTraveller().skipsFights = true;
  courier.tell = ExpectOneWay;
  courier.Start();
  courier.PlayUntil([] { return Player::finished; });
  EXPECT_EQ(engine::Scenes::Current(), SceneName::finished);
  EXPECT_THAT(ErrorsOf(game), IsEmpty());
}

TEST(LatePost, ItsFirstChapterIsWonByRealFlightsAndPaysForTheNextShip) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  Courier courier(game, {});
  courier.Start();
  courier.PlayUntil([] { return Player::CurrentChapter == 2; });
  // The first record belongs to chapter 1. Its credits are read after the move that ended the
  // chapter, so they are what the player takes into chapter 2.
  const Courier::Chapter& chapter = courier.Chapters().front();
  EXPECT_EQ(chapter.wins, 4);
  EXPECT_GT(chapter.credits, Customer::PriceOf(eShip::P_fighter_B));
  EXPECT_EQ(FleetMapPath::FindFleetSelectedLast()->id, "F1");  // the way on, not the thieves whom one may leave alone
  EXPECT_THAT(ErrorsOf(game), IsEmpty());
}

TEST(LatePost, NamesAndObjectivesFollowAChangeOfLanguage) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  // The Courier is gone after this line. The campaign lives on in the game's own state, which is
  // then saved.
  Courier(game, {}).Start();
  Player::Save();
  // Changed after the campaign has begun, so a name or objective stored as finished text would
  // still show the old language.
  Trl::SetLanguage("DE");
  game.Start(SceneName::mission);
  EXPECT_EQ(FleetManager::GetFleetByID("SS2")->GetMyName(), "Rosthafen");
  EXPECT_THAT(QuestLog::GetObjectives(), testing::Contains(testing::StartsWith("Sternsystem")));
}

TEST(LatePost, LeadsByDeltaWatchAndTheOpenLetterToTheLeaderboard) {
  // Declared first because it must outlive both games: the score of the first reaches the second
  // through it.
  const TestServer server;
  InOwnProcess([&] {
    OnlineGame game(server);
    Courier courier(game, {});
    PlayWithoutFights(game, courier);
  });
  OnlineGame game(server);
  game.SignUp();
  game.BackToMenu();
  game.Play(2);
  for (const char* control : {"Campaigns", "The Late Post"}) game.Do(control);
  EXPECT_TRUE(game.Shows("Final score: 1"));
  game.Do("Leaderboard");
  EXPECT_TRUE(game.Shows("Your place: 1")) << testing::PrintToString(game.Texts());
}

TEST(LatePost, LeadsByTheSyndicateAndTheSealedLetterToTheReader) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  // Turns round the three story choices, so the two long tests together take both answers to each
  // question.
  Courier courier(game, {.deltaWatch = false, .readsLetter = false, .fetchesPods = true});
  PlayWithoutFights(game, courier);
  courier.GetTraveller().Tap("Continue");
  courier.GetTraveller().Settle();
  // The story goes on after the finish. This second call counts its moves from zero and ends when
  // nothing is asked any more.
  courier.PlayUntil([] { return QuestLog::GetObjectives().empty(); });
  EXPECT_EQ(Player::dockFleetID, "SS81");
  EXPECT_THAT(ErrorsOf(game), IsEmpty());
}

}  // namespace
}  // namespace game
