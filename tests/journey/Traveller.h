// Gets about in the game as a player does: taps what is on the screen, reads the boxes, jumps by the star map, docks,
// flies through gates, and lets the test pilot fight whoever is in the way. A lost fight is tried again. Every call
// returns when the scene stands still and nothing is left to read; what cannot be done throws Stuck.
//
//   Traveller traveller(game);
//   traveller.DockAt("SS1");
#pragma once

#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "app/GameDriver.h"
#include "scene/SceneObject.h"

namespace game {

class Traveller {
 public:
  struct Stuck : std::runtime_error {
    using runtime_error::runtime_error;
  };
  struct Battle {
    std::string fleet;  // the enemies' ids, joined by "+"
    std::string ship;   // that was flown
    double seconds = 0;
    int damageBefore = 0, damageAfter = 0;  // percent of that ship's hull
    bool wasShieldEmpty = false;            // at any time
    std::string loss;                       // why it was lost; "": it was won
  };

  explicit Traveller(engine::GameDriver& driver) : game(driver) {}

  void StartCampaign(const std::string& title);  // from the main menu; goes on with a saved game
  void Settle();
  void JumpTo(const std::string& fleetID);  // within the star system; the fight there is fought
  void DockAt(const std::string& fleetID);
  void PassThrough(const std::string& fleetID);  // the gate, or the wormhole at which that fleet stands
  void Undock();
  void FightIfAttacked();

  void Tap(std::string_view control);
  void Tap(const engine::SceneObject& control);
  void ScrollTo(std::string_view row, std::string_view shownRow);  // down the list that shows the other one
  void Back();
  void Await(const std::function<bool()>& condition, const std::string& what, double seconds = 20);
  [[noreturn]] void GiveUp(const std::string& why) const;

  engine::GameDriver& game;
  std::vector<std::string> refusals;  // a question with one of these in it is answered with no, any other with yes
  std::function<void(const Battle&)> afterBattle;
  bool skipsFights = false;  // enemies blow up as soon as they are there

 private:
  void ReadPage();
  Battle FightOnce();
  void ChooseOnMap(const std::string& fleetID);
  static void SetThrust(float distance);
};

}  // namespace game
