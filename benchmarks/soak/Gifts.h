// What the random player would never earn, and needs to see the late game within hours.
#pragma once

#include "soak/Dice.h"
#include "soak/Logbook.h"

namespace soak {

class Gifts {
 public:
  Gifts(Dice& dice, Logbook& logbook) : dice_(dice), logbook_(logbook) {}
  void GiveAny();  // to a docked player
  // These two are jumps without fuel or map.
  bool CarryToObjective();  // false: there is none elsewhere in this star system
  void CarryToBattle();     // against ships of any kind
  void DoChoreOfStory();

 private:
  void GiveCredits();
  void GiveShip();
  void GiveJob();  // also one that its reputation does not earn yet
  void GiveStation();
  void GiveWares();

  Dice& dice_;
  Logbook& logbook_;
};

}  // namespace soak
