// Plays the first campaign from its first text to its end, with the game closed and started again on the way.
#include "OwnProcess.h"
#include "app/GameDriver.h"
#include "core/MUI_click_LoadScene_Fade.h"
#include "economy/GoldManager.h"
#include "logic/Campaign.h"
#include "logic/LogicManager.h"
#include "mission/BuildBoxes.h"
#include "mission/Dialogue.h"
#include "quests/QuestLog.h"
#include "scene/Scenes.h"
#include "state/Player.h"
#include "ui/Build.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"
#include "universe/IsDocked.h"
#include "universe/JumpManager.h"
#include "universe/Pirates.h"
#include "universe/SpaceMap.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// What flight and hangar do for the story when they begin.
class StoryStep : public Behaviour {
  BEHAVIOUR(StoryStep, Behaviour)

 public:
  void OnStart() override {
    SpaceMap::BuildWorld();
    SpaceMap::OrbitPlanets();
    LogicManager::StepLogic();
  }
};
BEHAVIOUR_TABLE(StoryStep) {}

void BuildScene(bool isHangar) {
  Camera& camera = Build::UiCamera();
  BuildFade(camera);
  BuildDialogue(camera);
  SceneObject& object = SceneObject::Create("Game");
  if (isHangar) object.Add<IsDocked>();
  object.Add<Player>();
  object.Add<StoryStep>();
}

class Story {
 public:
  explicit Story(const char* scene) {
    engine::Scenes::Register("mission", [] { BuildScene(false); });
    engine::Scenes::Register("base", [] { BuildScene(true); });
    engine::Scenes::Register("finished", [] { SceneObject::Create("Game").Add<Player>(); });
    game.Start(scene);
  }
  ~Story() { EXPECT_THAT(game.Errors(), IsEmpty()); }

  void Load(const char* scene) {
    MUI_click_LoadScene_Fade::LoadScane(scene, 1, false);
    EXPECT_TRUE(game.StepUntil([scene] { return engine::Scenes::Current() == scene; }));
  }
  void WinBattleWith(const char* fleet) {
    ASSERT_TRUE(FleetManager::GetFleetFromAllSystems(fleet)) << fleet;
    FleetManager::GetFleetFromAllSystems(fleet)->Delete();
    FleetManager::Check();
    LogicManager::StepLogic();
    Player::Save();
  }
  // Pages through the dialogue that begins like this, and answers what it asks.
  void Read(const char* text, const char* answer = "OK") {
    EXPECT_TRUE(game.StepUntil([&] { return game.Shows(text); })) << text;
    game.StepSeconds(0.5);
    for (int pages = 0; pages < 9 && game.Shows("Next"); ++pages) game.Tap("Next");
    EXPECT_TRUE(game.Tap(answer));
    game.StepSeconds(0.5);
  }

  engine::GameDriver game;
};

std::string Objectives() {
  return QuestLog::GetText(false);
}

TEST(FirstCampaign, PlaysToItsEnd) {
  InOwnProcess([] {
    Story story("mission");
    EXPECT_EQ(Campaign::GetCurrentId(), "2");
    EXPECT_EQ(Player::GetTime(), 1);
    EXPECT_EQ(Player::GetPlanesCount(), 1);
    EXPECT_EQ(GoldManager::Get(), 1500);
    ASSERT_TRUE(FleetManager::GetPlayerFleet());
    EXPECT_EQ(FleetManager::GetPlayerFleet()->GetSpaceLocationID(true), "P3_o");
    EXPECT_THAT(Objectives(), HasSubstr("Destroy the raiders"));
    story.Read("Good evening");
    EXPECT_FALSE(Dialogue::IsVisible());
    story.WinBattleWith("F0");
    EXPECT_THAT(Objectives(), Not(HasSubstr("Destroy the raiders")));
    story.Read("That was all of them");

    Player::DockToFleetID("SS0");
    Player::Save();
    story.Load("base");
    story.Read("I wanted to shake your hand");
    EXPECT_EQ(Player::FinishedChapter, 1);
    EXPECT_THAT(Objectives(), HasSubstr("Rust Harbour"));
  });

  InOwnProcess([] {
    Story story("base");
    EXPECT_EQ(Player::CurrentChapter, 2);
    EXPECT_THAT(Objectives(), HasSubstr("Rust Harbour"));
    story.game.StepSeconds(1);
    EXPECT_FALSE(Dialogue::IsVisible());  // nothing is told twice
    EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F1"), nullptr);

    Pirates::DontIntercept();
    JumpManager::SetFleet(FleetManager::GetFleetByID("SS1"));
    JumpManager::Jump(3);
    EXPECT_TRUE(story.game.StepUntil([] { return engine::Scenes::Current() == "mission"; }));
    story.game.StepSeconds(1);
    story.WinBattleWith("F1");
    EXPECT_TRUE(story.game.StepUntil([&] { return story.game.Shows("The ambush is broken"); }));
  });  // closed over the question

  InOwnProcess([] {
    Story story("mission");
    EXPECT_EQ(Player::GetScore(), 100);
    story.Read("The ambush is broken", "Yes");
    EXPECT_TRUE(story.game.StepUntil([] { return engine::Scenes::Current() == "finished"; }));
    EXPECT_TRUE(Player::finished);
    EXPECT_TRUE(Player::GetCampaignSaveInfo("2").finished);
  });
}

}  // namespace
}  // namespace game
