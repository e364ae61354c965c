/*
 * Steps through scene changes and pauses and watches the current scene and the engine's time
 * scale. The loader, PauseManager and PauseWhenActive all act on that one scale, so the tests mix
 * them on purpose: a load has to finish even if something sets the scale to 0 on the way.
 */
#include "app/GameDriver.h"
#include "base/Log.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/flow/PauseManager.h"
#include "core/flow/PauseWhenActive.h"
#include "core/screens/Scenes.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Scenes;
using Loader = MUI_click_LoadScene_Fade;

TEST(Loading, OneSceneAtATimeAndNeverPaused) {
  engine::Log::SetPrinting(false);
  for (const char* scene : {"a", "b", "c"}) Scenes::Register(scene, [] {});
  engine::GameDriver game;
  game.Start("a");
  PauseManager::SetTimeScale(0);
  // Starting a load sets the scale back to 1, and until it is done a further request is refused
  // with false.
  EXPECT_TRUE(Loader::LoadScane("b", 0.5f, false));
  EXPECT_EQ(1, engine::Time::Scale());
  EXPECT_FALSE(Loader::LoadScane("c", 0, false));
  EXPECT_TRUE(Loader::IsLoading());
  game.Step();
  PauseManager::SetTimeScale(0);  // something pauses the game meanwhile
  // The load was asked to take 0.5 seconds. After 0.4 the old scene is still there, after 0.6 the
  // new one is, in spite of the pause.
  game.StepSeconds(0.4);
  EXPECT_EQ("a", Scenes::Current());
  game.StepSeconds(0.2);
  EXPECT_EQ("b", Scenes::Current());
  EXPECT_FALSE(Loader::IsLoading());

  Loader::LoadScane("c", 0, false);
  // Even without a fade the change is not immediate: the first step still shows the old scene, the
  // second one the new.
  game.Step();
  EXPECT_EQ("b", Scenes::Current());
  game.Step();
  EXPECT_EQ("c", Scenes::Current());
}

TEST(Loading, PausesDoNotNest) {
  engine::GameDriver game;
  // The game is already paused when the window opens. Closing the window nevertheless sets the
  // scale to 1, as the earlier 0 is not remembered.
  PauseManager::SetTimeScale(0);
  SceneObject& window = SceneObject::Create("Window");
  window.Add<PauseWhenActive>();
  EXPECT_EQ(0, engine::Time::Scale());
  window.SetActive(false);
  EXPECT_EQ(1, engine::Time::Scale());
  PauseManager pause;
  pause.DevPauseUnPause();
  EXPECT_EQ(0, engine::Time::Scale());
  pause.DevPauseUnPause();
  EXPECT_EQ(1, engine::Time::Scale());
}

TEST(Loading, TheGameStartsWithItsMenu) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start(kFirstScene);
  // The first scene outlasts ten steps before it hands over to the menu by itself.
  game.Step(10);
  EXPECT_EQ(kFirstScene, Scenes::Current());
  EXPECT_TRUE(game.StepUntil([] { return Scenes::Current() == "menu"; }, 1));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("New game"); }, 1));
}

}  // namespace
}  // namespace game
