// Plays without a plan. Mostly its hands do anything; now and then it does what a player means to do, because chance
// alone wins no fight and fills in no form: it fights, jumps to an objective, docks, logs in. Gifts of credits, ships
// and victories take it to the late game within hours.
//
// A dead end is a scene that it wants to leave and cannot, a screen without a control, or a flight that stands still.
#pragma once

#include "soak/Gifts.h"
#include "soak/Hands.h"

namespace soak {

class RandomPlayer {
 public:
  RandomPlayer(engine::GameDriver& game, uint32_t seed, Logbook& logbook)
      : game_(game), dice_(seed), logbook_(logbook), hands_(game, dice_, logbook) {}

  void PlayUntil(double seconds);  // since the launch, or until it has quit the game
  void GoToMenu();

 private:
  void Move();
  void MoveInMenu();
  void ChooseCampaign(const std::string& id);
  void MoveInBase();
  void MoveInEditor();
  void MoveInFlight();
  void FillAccountForm();
  bool AnswerDialogue();

  void Fight();
  void Jump();
  void Dock();
  void FlyThroughWormhole();
  void ConnectNodes();

  void SeekWayOut();
  void LookAround();
  void PlanStay();
  void LookForDeadEnd();
  void DeadEnd(const std::string& what);

  engine::GameDriver& game_;
  Dice dice_;
  Logbook& logbook_;
  Hands hands_;
  Gifts gifts_{dice_, logbook_};
  std::string scene_, job_;
  double sinceLoad_ = 0;  // seconds, at the last look
  double leaveAt_ = 0;    // when it has had enough of the menu, or wants to go back there
  double lastAliveAt_ = 0;
};

}  // namespace soak
