// A new author's first campaign, through the screens only: written, tested, changed, tested on, and played to its end
// after the game was started again.
#include "OwnProcess.h"
#include "ScreenLook.h"
#include "economy/trade/GoldManager.h"
#include "editor/TapInPanel.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "logic/Story.h"
#include "logic/screens/CampaignList.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/story/QuestLog.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Input.h"

namespace game {
namespace {

// In the order in which they are added, behind the three that every project begins with.
enum FirstNodes { kFirstShip = 1, kStation = 3, kRaiders, kQuestion, kObjective, kVictory, kReward, kEnd };

// Adds the editor's gestures to those of Story. Nodes are named by their position in the graph, so
// the helpers work only while nodes are added in the order of FirstNodes.
class Author : public Story {
 public:
  // The flag is static, so each process that makes an Author has to set it again.
  Author() { CampaignList::showSocial = true; }

  // The picture is taken before the tap and so shows what the author sees when choosing. The
  // assertion leaves only this method; a caller has to look for the failure itself.
  void Tap(const char* control) {
    game.StepSeconds(0.3);
    if (ScreenLook::TakesPictures() && ++step)
      engine::Screen::Capture(fmt::format("{}/road_{:03}.png", std::getenv("PICTURES"), step));
    ASSERT_TRUE(TapInPanel(game, control)) << control << " in " << testing::PrintToString(game.Texts());
  }
  // Stops at the first control that is missing, because later taps would land on the wrong screen
  // and hide the cause.
  void Tap(std::initializer_list<const char*> controls) {
    for (const char* control : controls)
      if (!testing::Test::HasFatalFailure()) Tap(control);
  }
  void Write(const char* field, const char* text) {
    Tap(field);
    game.Type(text);
  }

  // The first tap on a node selects it and brings up its buttons, Copy among them. A tap on a
  // selected one opens it at once.
  void Open(int node) {
    game.TapAt(PixelOf(node));
    if (game.Find("Copy")) Tap("tUI_Edit");  // unless it was selected already
  }
  // A quarter of the two widths' sum is the mean of their halves: widths of 2 and 3 would give
  // 1.25, between the edges at 1 and 1.5. The drag thus begins on the rim beside the body. The
  // result is read from the graph, not from the picture.
  void Connect(int from, int to) {
    game.DragAt(PixelOf(from, {(NodeLook::kBody.x + NodeLook::kRim.x) / 4, 0.3f}), PixelOf(to));
    EXPECT_THAT(NodeAt(from).node->next, testing::Contains(NodeAt(to).node.get())) << from << " to " << to;
  }
  // After the button, the next tap on the graph picks the node to which this answer leads.
  void Answer(const char* button, int node) {
    Open(kQuestion);
    Tap(button);
    game.TapAt(PixelOf(node));
  }
  void LeaveFlight() {
    Tap({"hud/menu", "Workshop"});
    WaitFor("LevelEditor");
  }

 private:
  static LogicEditorNode& NodeAt(int number) { return *LogicEditorManager::GetNodes().at(size_t(number)); }
  // The offset is in the node's own space and goes through its transform and the camera, so it
  // still hits the same spot after zooming and dragging.
  static Vec2 PixelOf(int node, Vec2 beside = Vec2(0)) {
    return Vec2(MUI_Input::GetCamera()->WorldToScreen(NodeAt(node).Place().PointToWorld(Vec3(beside, 0))));
  }

  // Numbers the pictures; it stays at 0 when none are taken.
  int step = 0;
};

void BeginProject(Author& author) {
  author.Tap({"Campaigns", "Workshop"});
  author.WaitFor("LevelEditor");
  author.Write("Name", "Night Shift");
  author.Tap({"Create", "tUI_Intro"});
  author.Write("Page 1", "It was a quiet night.");
  author.Tap({"Done", "Logic"});
}

// The station has to be added before the raiders, as kStation comes before kRaiders.
void PlaceStationAndRaiders(Author& author) {
  author.Tap({"Action", "tFleet", "tCreateSpaceStation", "Add", "tUI_Edit"});
  author.Write("tUI_Name", "Haven");
  author.Tap({"tUI_Nation", "Concordia", "tUI_AddModule", "Landing hangar"});
  author.Tap({"tUI_Location", "P4_o", "Mars - orbit", "Close"});

  author.Tap({"Action", "tFleet", "tCreateFleet", "Add", "tUI_Edit"});
  author.Write("tUI_Name", "Raiders");
  author.Tap({"tAddShip", "Interceptor Awl I", "Add ship"});
  author.Tap({"tUI_Location", "P3_o", "Earth - orbit", "Close"});
}

// Adds the last five nodes in the order of the enum, and only then draws the edges; another order
// would join the wrong nodes without a missing control to show it.
void WriteStory(Author& author) {
  author.Tap({"Action", "tDialogue", "Add", "tUI_Edit"});
  author.Write("Page", "Raiders! Will you help?");
  author.Tap({"Who", "New character"});
  author.Write("tUI_NameOfPerson", "Old Tobin");
  author.Tap({"Done", "Question", "Save", "Done"});

  author.Tap({"Action", "tQuestLog", "tLEQuestLogAdd", "Add", "tUI_Edit"});
  author.Write("tUI_TapToWrite", "Drive off the raiders");
  author.Tap("Save");
  author.Tap({"Condition", "tFleet", "tFleetDestroyed", "Add", "tUI_Edit", "Raiders"});
  author.Tap({"Action", "Player", "Give credits", "Add", "tUI_Edit", "+1000", "Close"});
  author.Tap({"Action", "General", "Finish campaign", "Add"});

  // Connect drags from pixel to pixel, so both ends of each edge have to be in view.
  author.Tap({"editor/zoom_out", "editor/zoom_out"});
  author.game.TapAt({20, 400});              // puts the last node's buttons away
  author.game.DragAt({60, 480}, {60, 380});  // the first nodes come out from under the bar
  // The question has no edge here, since its ways out are the two answers set below: yes leads
  // through objective, victory and reward to the end, no goes straight there.
  for (const auto& [from, to] : {std::pair(kFirstShip, kStation),
                                 {kStation, kRaiders},
                                 {kRaiders, kQuestion},
                                 {kObjective, kVictory},
                                 {kVictory, kReward},
                                 {kReward, kEnd}})
    author.Connect(from, to);
  author.Answer("If yes", kObjective);
  author.Answer("If no", kEnd);
}

// Serves both the first test and the real game. The objective in the quest log shows that the way
// of the yes was taken.
void AgreeToHelp(Author& author) {
  author.WaitFor("mission");
  EXPECT_TRUE(author.game.StepUntil([&] { return author.game.Shows("Old Tobin"); }));
  author.Read("Will you help?", "Yes");
  EXPECT_THAT(QuestLog::GetText(), testing::HasSubstr("Drive off the raiders"));
}

// By now "+1000" has been tapped twice, in WriteStory and after the first test, so at least 1000 +
// 1000 = 2000 is due. The balance is read before the battle because the reward follows the
// victory.
void WinAndFinish(Author& author) {
  const int credits = GoldManager::Get();
  author.WinBattleWith("F1");
  author.WaitFor("finished");
  EXPECT_GE(GoldManager::Get(), credits + 2000);
}

// Two processes share nothing in memory, so the second can play only what the first has stored.
TEST(FirstProject, IsWrittenTestedChangedAndPlayed) {
  InOwnProcess([] {
    ScreenLook::PrepareForPictures(1280, 720);
    Author author;
    ASSERT_NO_FATAL_FAILURE(BeginProject(author));
    ASSERT_NO_FATAL_FAILURE(PlaceStationAndRaiders(author));
    ASSERT_NO_FATAL_FAILURE(WriteStory(author));
    author.Tap("Test");
    AgreeToHelp(author);
    author.LeaveFlight();
    EXPECT_TRUE(author.game.Shows("Alfa, Sol, Earth - orbit"));
    author.game.StepSeconds(0.3);
    author.game.Type("Agreed\n");  // its box needs no tap

    author.Open(kReward);  // the test led back to where it began
    // Raises the reward, then starts from the state named "Agreed", which lies behind the
    // question.
    author.Tap({"+1000", "Test", "Agreed"});
    author.WaitFor("mission");
    EXPECT_FALSE(Dialogue::IsVisible());  // the question was answered in the first test
    WinAndFinish(author);
    author.Tap("Workshop");
    author.WaitFor("LevelEditor");
  });
  // Without a finished campaign the second half would only fail again, further from the cause.
  if (HasFailure()) return;

  InOwnProcess([] {
    Author author;
    author.Tap({"Campaigns", "Night Shift (test)", "Choose", "Close"});  // the workshop has not made it the played one
    author.Tap({"Night Shift (test)", "Delete save", "Yes"});            // that of the last test
    while (!author.game.Find("New game") && author.game.Find("Close")) author.Tap("Close");
    author.Tap({"New game", "Fly"});
    EXPECT_TRUE(author.game.StepUntil([&] { return author.game.Shows("It was a quiet night."); }));
    author.Tap("Skip");
    // A new game starts from the beginning and not from a stored state, so the question is asked
    // again.
    AgreeToHelp(author);
    EXPECT_TRUE(FleetManager::GetFleetFromAllSystems("SS0"));
    WinAndFinish(author);
    EXPECT_TRUE(Player::finished);
  });
}

}  // namespace
}  // namespace game
