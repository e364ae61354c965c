// One run of the game from the main menu on, played with a reader's patience. It must end without errors.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "scene/Scenes.h"
#include "universe/fleets/FleetManager.h"

namespace game {

class Story {
 public:
  Story() {
    RegisterScenes();
    game.Start("menu");
  }
  ~Story() {
    std::vector<std::string> errors = game.Errors();
    std::erase_if(errors, [](const std::string& error) { return error.starts_with("ClipNotFound"); });  // radio voices
    EXPECT_THAT(errors, testing::IsEmpty());
  }

  void Tap(const char* control) {
    EXPECT_TRUE(game.StepUntil([&] { return game.Find(control) != nullptr; })) << control;
    game.StepSeconds(0.5);
    EXPECT_TRUE(game.Tap(control)) << control;
  }
  void WaitFor(const char* scene) {
    EXPECT_TRUE(game.StepUntil([scene] { return engine::Scenes::Current() == scene; })) << scene;
    game.StepSeconds(0.5);
  }
  // Pages through the dialogue that begins like this, and answers what it asks.
  void Read(const char* text, const char* answer = "OK") {
    EXPECT_TRUE(game.StepUntil([&] { return game.Shows(text); })) << text;
    game.StepSeconds(0.5);
    for (int pages = 0; pages < 9 && game.Shows("Next"); ++pages) game.Tap("Next");
    Tap(answer);
    game.StepSeconds(0.5);
  }
  void WinBattleWith(const char* fleet) {
    ASSERT_TRUE(FleetManager::GetFleetFromAllSystems(fleet)) << fleet;
    const auto isWon = [fleet] { return !FleetManager::GetFleetFromAllSystems(fleet); };
    // Any change to the game draws the fight anew, and one in ten is lost.
    for (int tries = 1; !TestPilot(game).FightUntil(isWon, 300) && tries < 3; ++tries) {
      Tap("Try again");
      game.StepUntil([] { return !Mission::IsShipLost(); });  // the hint is read
      game.StepSeconds(1);
    }
    EXPECT_TRUE(isWon()) << fleet;
  }

  engine::GameDriver game;
};

}  // namespace game
