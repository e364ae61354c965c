// For tests that work the base with a finger, after docked::Begin. They must end without errors.
#pragma once

#include "core/ErrorsOf.h"
#include "economy/Docked.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Scenes.h"

namespace game {

class InTheBase : public testing::Test {
 protected:
  ~InTheBase() override { EXPECT_THAT(ErrorsOf(game), testing::IsEmpty()); }

  void Tap(const std::vector<const char*>& controls) {
    for (const char* control : controls) {
      EXPECT_TRUE(game.Tap(control)) << control;
      game.StepSeconds(0.4);
    }
  }
  void Hear(const char* words) {
    EXPECT_TRUE(game.Shows(words)) << words;
    docked::CloseDialogues(game);
  }
  void Back() {
    game.PressKey(engine::Key::escape);
    game.StepSeconds(0.4);
  }
  // What the taps cost; less than nothing for what they earn.
  int CostOf(std::initializer_list<const char*> controls) {
    const int before = GoldManager::Get();
    Tap(controls);
    docked::CloseDialogues(game);
    return before - GoldManager::Get();
  }
  PlaneBody& TakeOff() {
    Tap({"Undock", "Yes"});
    EXPECT_TRUE(
        game.StepUntil([] { return engine::Scenes::Current() == "mission" && PlayerSquadron::GetPlaneBody(); }));
    return *PlayerSquadron::GetPlaneBody();
  }
  static PlayerShip& Shown() { return *PlayerShipsInBase::playerPlane; }
  static FleetPtr Station() { return FleetManager::GetFleetByID(Player::GetDockFleetID()); }

  engine::GameDriver game;
};

}  // namespace game
