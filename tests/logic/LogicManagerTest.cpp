/*
 * Plays tiny campaigns written as JSON and checks what they do to credits, saves, dialogues and
 * scenes. A node is known by its place in the list, counted from 0; "t" is 0 for an action and 1
 * for a condition that waits, and "n" names the nodes that follow. Nodes to which no other leads
 * are on from the start. PlayStory begins a campaign, StepLogic moves it on, and the credits serve
 * as a counter of which actions have fired. Player::Init stands for a restart: it drops what is in
 * memory and takes up the last save.
 */
#include <sys/resource.h>

#include <nlohmann/json.hpp>

#include "PadWalk.h"
#include "app/GameDriver.h"
#include "base/Log.h"
#include "base/Text.h"
#include "core/screens/SceneFrame.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/trade/GoldManager.h"
#include "logic/campaigns/Campaign.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "mission/dialogue/BuildBoxes.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/story/QuestLog.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "state/GameSaves.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"
#include "ui/UiStage.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/Universe.h"

namespace game {
namespace {

// Starts a campaign of players with these elements; "2" is the action that gives credits.
void PlayStory(const std::string& nodes, const std::string& dialogs = "") {
  // The campaign is stored first, under the key made from its id, and must be there before
  // ReloadSocial and Play come to it. The nodes are joined in as raw JSON, so callers bring their
  // own commas.
  SaveWrapper::SetString("LEP" + std::string(kCampaignA), R"({"ld":{"u":")" + std::string(kCampaignA) +
                                                              R"(","s":{"nodes":[)" + nodes + R"(],"dialogs":")" +
                                                              dialogs + R"("}}})");
  Player::AddEditorCampaignId(kCampaignA);
  Campaign::ReloadSocial();
  Play(kCampaignA);
}

TEST(LogicManager, FiresNodesOnceAndInOrder) {
  PlayStory(R"({"t":0,"n":[1],"i":2,"s":"1"},{"t":1,"n":[2],"i":8,"s":"5;2"},{"t":0,"n":[],"i":2,"s":"10"})");
  LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 1);
  // 1 + 5 = 6 is more than 5, so node 1 lets node 2 pay its 10, which makes 16. The credits stay
  // above 5 afterwards, yet the third step pays nothing, because a condition that has fired is
  // off.
  GoldManager::Add(5);
  LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 16);
  LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 16);
}

TEST(LogicManager, StopsEndlessLoops) {
  // Whenever there are credits, give one more.
  PlayStory(R"({"t":0,"n":[1],"i":2,"s":"1"},{"t":1,"n":[2],"i":8,"s":"0;2"},{"t":0,"n":[1],"i":2,"s":"1"})");
  // Node 0 pays 1, then nodes 1 and 2 call each other. After six rounds, at 7 credits, the guard
  // turns node 1 off, and the remaining steps add nothing.
  for (int i = 0; i < 10; ++i) LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 7);
  EXPECT_TRUE(engine::Log::Contains("Infinite loop in logic execution on node 1"));
  const LogicNodePtr node = LogicManager::GetNode(1);
  // The guard has turned the node off without disabling it, so it can be activated again and then
  // fires as before: 7 becomes 8.
  EXPECT_FALSE(node->isActive || node->disabled);
  node->Activate();
  for (int i = 0; i < 3; ++i) engine::Time::Advance(0.3);
  LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 8);
}

// A text that nobody has written yet ends at once, and the story goes on from within the step that told it.
TEST(LogicManager, SurvivesLoopsOfUnwrittenTexts) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] { BuildDialogue(Build::UiCamera()); });
  game.Start("base");
  // 1 << 20 bytes are 1 MiB. If each unwritten text went on by a deeper call, the long ring would
  // run out of this stack and the test would crash, which a desktop's larger stack might hide.
  const rlimit stackOfAPhone{1 << 20, RLIM_INFINITY};
  setrlimit(RLIMIT_STACK, &stackOfAPhone);
  for (const int conditions : {1, 200}) {
    // Node 0 pays the credit that makes every condition hold. Round i then takes three places: the
    // condition at 3i-2, the action at 3i-1 and the text at 3i. With one round, node 2 leads to 1
    // and 3; with 200, node 599 closes the ring.
    std::string nodes = R"({"t":0,"n":[1],"i":2,"s":"1"})";
    for (int i = 1; i <= conditions; ++i)  // each leads to the next one, the last to the first, and to a text
      nodes += fmt::format(R"(,{{"t":1,"n":[{}],"i":8,"s":"0;2"}},{{"t":0,"n":[{},{}],"i":2,"s":"1"}},)"
                           R"({{"t":0,"i":15,"s":"5"}})",
                           3 * i - 1, i < conditions ? 3 * i + 1 : 1, 3 * i);
    PlayStory(nodes);
    LogicManager::StepLogic();
    game.StepSeconds(1);
    EXPECT_TRUE(game.Shows("Infinite loop in logic execution on node 1")) << conditions;
    // One tap must be enough: the message about the loop may not leave others queued behind it.
    game.Tap("OK");
    game.StepSeconds(1);
    EXPECT_THAT(game.Texts(), testing::IsEmpty());
  }
}

// Whoever closes the game then finds the whole step before him, and not its second half lost.
TEST(LogicManager, SavesNothingAmongTheActionsBehindAnUnwrittenText) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] { BuildDialogue(Build::UiCamera()); });
  game.Start("base");
  PlayStory(R"({"t":1,"n":[1],"i":8,"s":"5;2"},{"t":0,"n":[2],"i":15,"s":"5"},{"t":0,"i":2,"s":"7"})");
  // The save is made with no credits and node 0 still waiting. Each round adds 6, which fires node
  // 0, and node 2 adds 7, which makes 13. Had the text in between saved the game, the second round
  // would start from 6 credits with the condition spent, and would not end at 13.
  Player::Save();
  for (const char* const time : {"first", "after a restart"}) {
    GoldManager::Add(6);
    LogicManager::StepLogic();
    EXPECT_EQ(GoldManager::Get(), 13) << time;
    Player::Init();
  }
}

TEST(LogicManager, RemembersWhichNodesAreOn) {
  PlayStory(R"({"t":1,"i":21},{"t":1,"i":21},{"t":1,"i":21})");
  EXPECT_EQ(LogicManager::GetSaveString(), "-1000@0@1@2@");
  // Node 1 is on, x2 is kept but does not count as active, and 77 is dropped because the story has
  // only three nodes.
  LogicManager::LoadFromString("1@x2@77@");
  EXPECT_EQ(LogicManager::GetSaveString(), "1@x2@");
  EXPECT_EQ(LogicManager::GetActiveNodes(), "1 ");
  // An empty list turns off what was on, but leaves the mark on node 2.
  LogicManager::LoadFromString("");
  EXPECT_EQ(LogicManager::GetSaveString(), "x2@");
  // An x without a number is damage, not a node to be skipped.
  EXPECT_THROW(LogicManager::LoadFromString("1@x@"), DamagedSave);
}

// Saves name nodes by their places, which move up when the author deletes one before them.
TEST(LogicManager, AStoryThatLostNodesBeginsAnew) {
  const std::string begin = R"({"t":0,"n":[1],"i":2,"s":"1"})", first = R"(,{"t":1,"n":[2],"i":8,"s":"5;2"})",
                    firstText = R"(,{"t":0,"n":[3],"i":15,"s":"5"})", second = R"(,{"t":1,"n":[4],"i":8,"s":"50;2"})",
                    secondText = R"(,{"t":0,"n":[5],"i":15,"s":"6"})", third = R"(,{"t":1,"n":[4],"i":8,"s":"500;2"})";
  // Places 0 to 5; the save will wait at 3, the condition for more than 50 credits. In the third
  // case below place 3 is again a condition, but the one for 500, so a look at the kind of node
  // alone would not notice the change.
  const std::string played = begin + first + firstText + second + secondText + third;
  const struct {
    const char* change;
    std::string story;
    bool goesOn;
  } cases[] = {
      {"a node was added", played + first, true},
      {"one gives more credits, and a text became a question",
       R"({"t":0,"n":[1],"i":2,"s":"9"})" + first + R"(,{"t":0,"n":[3],"i":16,"s":"5;4;4"})" + second + secondText,
       true},
      {"an episode was deleted", begin + second + secondText + third + first, false},
      {"what it waits for was deleted", begin + first + firstText, false}};
  for (const auto& [change, story, goesOn] : cases) {
    for (const bool isOldSave : {false, true}) {
      SCOPED_TRACE(change);
      PlayStory(played);
      // Puts the story at its fourth node without playing up to it; the 7 credits then tell a
      // continued game from a new one.
      LogicManager::LoadFromString("3@");
      GoldManager::Add(7);
      Player::Save();
      if (isOldSave) {  // without the mark
        const std::string save = SaveWrapper::GetString(Player::GetSaveKey());
        // A save with 0 in place of the mark cannot be compared with the story, so it is continued
        // in all four cases, even where node 3 is gone.
        SaveWrapper::SetString(Player::GetSaveKey(),
                               engine::ReplaceAll(save, fmt::format(";{};", LogicManager::GetStoryMark()), ";0;"));
      }
      PlayStory(story);
      EXPECT_EQ(GoldManager::Get(), goesOn || isOldSave ? 7 : 0);
      // Otherwise the next round would take up this save when it plays the first story again.
      Player::DeleteSave();
    }
  }
}

// Campaigns come from other players: whatever theirs does to the game, the save that it leads to can be read.
TEST(LogicManager, NoCampaignSpoilsItsSave) {
  for (const char* parameters :
       {"1;2;3|4@5;6|7", "13;13;13;13;13;13;13;13;13", "F1;613;99", "15;2147483647", "CH2147483647",
        "F1;F1;-2147483648;-2147483648;13", "S0;S0;100;100;13",
        "13;2;1;SS0;785@-4@460;2000000000@2000000000@-5;F1;a$b<c>;-1@2147483647@5",
        "2;2;0;P3_o;0@460@301;1@2000000000@2000000000;F1;F1;0@0@2147483647", "|613;F1|460;F1"}) {
    SCOPED_TRACE(parameters);
    std::string nodes;
    // Every kind gets the same parameters, whether they suit it or not, among them both ends of
    // the int range and separators in odd places. Kind 0 is the one without a comma before it, so
    // leaving out 17 keeps the list valid.
    for (int kind = 0; kind < 72; ++kind)
      if (kind != 17)  // it leaves the scene
        nodes += fmt::format(R"({}{{"t":0,"i":{},"l":0,"s":"{}"}})", kind > 0 ? "," : "", kind, parameters);
    PlayStory(nodes);
    LogicManager::BuildWorld();
    for (int i = 0; i < 3; ++i) LogicManager::StepLogic();
    for (const FleetPtr& fleet : FleetManager::GetAllFleets()) EXPECT_GE(fleet->GetSize(), 0);
    Player::Save();
    ASSERT_TRUE(Player::HasSave());
    // Loading and writing again must give the same text; a value that is cut, dropped or misread
    // on the way shows up as a difference.
    const std::string saved = LogicManager::GetSaveString() + FleetManager::GetSaveString();
    EXPECT_TRUE(Player::Load());
    EXPECT_EQ(LogicManager::GetSaveString() + FleetManager::GetSaveString(), saved);
    // A game that can be read must also be able to go on.
    LogicManager::StepLogic();
    Player::DeleteSave();
  }
}

TEST(LogicManager, AnswersLeadOnAndOpenQuestionsAreSaved) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] { BuildDialogue(Build::UiCamera()); });
  game.Start("base");
  // Credits, and the question whether there shall be more of them; "no" gives a hundred.
  PlayStory(R"({"t":0,"n":[1],"i":2,"s":"1"},{"t":0,"n":[0,2],"i":16,"s":"5;7;8"},{"t":0,"i":2,"s":"100"},)"
            R"({"t":0,"n":[0],"i":2,"s":"10"})",
            "5@More?");
  // Node 3 starts the story, since the question leads back to node 0: 10 + 1 = 11, and then the
  // question stays open.
  LogicManager::StepLogic();
  EXPECT_EQ(GoldManager::Get(), 11);
  for (const auto& [answer, credits] : {std::pair("Yes", 12), {"No", 112}}) {
    EXPECT_TRUE(game.StepUntil([&] { return game.Shows("More?"); }));
    // The question itself is the saved node, so a restart would ask it again. "Yes" leads to node
    // 0 and back to the question with 12 credits, "No" to node 2 with 112.
    EXPECT_EQ(LogicManager::GetSaveString(), "1@");
    game.StepSeconds(0.5);
    EXPECT_TRUE(game.Tap(answer));
    game.StepSeconds(0.1);
    EXPECT_EQ(GoldManager::Get(), credits);
  }
  EXPECT_EQ(LogicManager::GetSaveString(), "");
}

TEST(LogicManager, TheEndWaitsForAnAnswerAndForWhatItBrings) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] { BuildDialogue(Build::UiCamera()); });
  engine::Scenes::Register("finished", [] {});
  game.Start("base");
  PlayStory(R"({"t":0,"n":[1],"i":17},{"t":0,"n":[2],"i":16,"s":"5;2;0"},{"t":0,"i":2,"s":"100"})",
            "5@One more thing?");
  // The end, node 0, has already fired when the question appears. Neither two seconds of waiting
  // nor a restart may bring the last scene before the answer.
  for (const char* const time : {"first", "after a restart"}) {
    LogicManager::StepLogic();
    game.StepSeconds(2);
    EXPECT_TRUE(game.Shows("One more thing?")) << time;
    Player::Init();
    game.Start("base");
  }
  LogicManager::StepLogic();
  game.StepSeconds(0.5);
  game.Tap("Yes");
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "finished"; }));
  // Reads the save back, to show that the 100 paid after the answer were stored before the game
  // ended.
  Player::Init();
  EXPECT_EQ(GoldManager::Get(), 100);
}

TEST(LogicManager, WhoeverSpeaksFirstIsHeardFirst) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] { BuildDialogue(Build::UiCamera()); });
  game.Start("base");
  PlayStory(R"({"t":0,"n":[1],"i":34,"s":"|460;"},{"t":1,"n":[2],"i":8,"s":"5;2"},{"t":0,"n":[3],"i":15,"s":"5"},)"
            R"({"t":0,"n":[4],"i":64},{"t":0,"i":15,"s":"6"})",
            "5@Thank you, courier.|6@Go on, then.");
  LogicManager::StepLogic();
  // This text comes from outside the story and is on screen before the step, so what the story
  // says has to queue behind it.
  Dialogue::Show("The job is done.");
  // Something must be missing, or the mechanic has nothing to tell, as the last lines of this test
  // show.
  Player::planes[0]->missingFuel = 50;
  Player::planes[0]->missingAmmo = std::vector<int>{3};
  GoldManager::Add(6);
  LogicManager::StepLogic();
  // The mechanic tells at once of all that he did.
  for (const char* words : {"The job is done.", "Thank you, courier.", "Tanks full", "Go on, then."}) {
    EXPECT_TRUE(game.StepUntil([&] { return game.Shows(words); }, 1)) << words;
    EXPECT_EQ(game.Shows("racks are full"), game.Shows("Tanks full"));
    // Each text must be closed before the next can appear, so the loop also proves their order.
    Dialogue::Close();
  }
  ReloadAmmo::ReloadAllForFree();
  EXPECT_FALSE(Dialogue::IsVisible()) << "nothing was missing";
}

// Once an errand was a single step, which gave both of its goals.
TEST(LogicManager, AnErrandBegunLongAgoTakesItsFirstGoalAlong) {
  engine::GameDriver game;
  Play("4");
  // The node at which an old save waits, and the goal that must be gone once that node has fired.
  for (const auto& [waiting, goal] : {std::pair("185@", "Q203"), {"447@", "Q407"}, {"476@", "Q410"}}) {
    LogicManager::LoadFromString(waiting);
    QuestLog::Add(goal, "Buy them first");
    LogicManager::StepLogic();  // nobody is left who wants them
    EXPECT_THAT(QuestLog::GetSaveString(), testing::Not(testing::HasSubstr(goal)));
  }
}

TEST(LogicManager, TellsWhatTheStoryPays) {
  engine::GameDriver game;
  engine::Scenes::Register("base", [] {
    Camera& camera = Build::UiCamera();
    BuildDialogue(camera);
    BuildHintBubble(Build::Screen(camera, "Hints"));
  });
  game.Start("base");
  PlayStory(R"({"t":0,"n":[1],"i":2,"s":"500"},{"t":1,"n":[2],"i":8,"s":"500;2"},{"t":0,"n":[3],"i":2,"s":"150"},)"
            R"({"t":0,"n":[4],"i":15,"s":"5"},{"t":0,"i":2,"s":"50"})",
            "5@Here is your pay.");
  LogicManager::StepLogic();
  game.StepSeconds(0.5);
  EXPECT_FALSE(game.Shows("Received"));  // what a game begins with is no pay
  Player::Save();
  // 501 is more than 500, so the story pays 150, speaks, and pays 50. The message waits until the
  // dialogue is closed and then names the sum, 200.
  GoldManager::Add(1);
  LogicManager::StepLogic();
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("Here is your pay.") && !game.Shows("Received"));
  Dialogue::Close();
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Received: 200"); }, 1));
}

// Read at a human's pace, it never meets the guard against loops.
TEST(LogicManager, ARingOfDialoguesOffersAWayOut) {
  engine::GameDriver game;
  engine::Scenes::Register("menu", [] {});
  engine::Scenes::Register("base", [] { EndScene(Build::UiCamera()); });
  game.Start("base");
  PlayStory(R"({"t":0,"n":[1],"i":2,"s":"1"},{"t":0,"n":[2],"i":15,"s":"5"},{"t":0,"n":[1],"i":16,"s":"6;7;7"})",
            "5@Round|6@Again?");
  LogicManager::StepLogic();
  game.PushStick(engine::PadElement::leftStickX, 0);
  for (int texts = 0; texts < 12; ++texts) {
    game.StepSeconds(1);
    ASSERT_TRUE(Dialogue::IsVisible());
    // Two texts make one round, so the way out is offered from the seventh text on, after three
    // full rounds.
    EXPECT_EQ(game.Shows("Main menu"), texts >= 6) << texts;
    game.PressPad(engine::PadElement::south);  // must never leave by itself
  }
  game.StepSeconds(1);
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty());
  ASSERT_TRUE(ChooseByPad(game, "Main menu"));
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "menu"; }));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST(LogicManager, OpensChaptersOneAfterTheOther) {
  PlayStory(R"({"t":0,"n":[1],"i":67,"s":"CH1"},{"t":1,"n":[2],"i":8,"s":"5;2"},{"t":0,"i":68,"s":"CH1"},)"
            R"({"t":0,"n":[4],"i":67,"s":"CH2"},{"t":0,"i":2,"s":"100"})");
  // Node 3 opens CH2 and follows no other node, so it is on from the start and has to wait until
  // CH1 is finished.
  LogicManager::StepLogic();
  EXPECT_EQ(Player::CurrentChapter, 1);
  GoldManager::Add(6);
  LogicManager::StepLogic();
  EXPECT_EQ(Player::FinishedChapter, 1);
  EXPECT_EQ(Player::CurrentChapter, 1);
  // The second chapter opens one step after the first has ended, and brings its 100 credits: 6 +
  // 100 = 106.
  LogicManager::StepLogic();
  EXPECT_EQ(Player::CurrentChapter, 2);
  EXPECT_EQ(GoldManager::Get(), 106);
}

TEST(LogicManager, TellsOnceAfterEachLoadThatTheWorldIsReady) {
  PlayStory("");
  int calls = 0;
  Universe::onReady.Add([&calls] { ++calls; });
  LogicManager::StepLogic();
  LogicManager::StepLogic();
  EXPECT_EQ(calls, 1);
  // Loading makes the world new, so the next step must call once more; the listener itself stays
  // registered.
  Player::Init();
  LogicManager::StepLogic();
  EXPECT_EQ(calls, 2);
}

}  // namespace
}  // namespace game
