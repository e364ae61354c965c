// What the random player would never earn, and needs to see the late game within hours. All are for a docked player,
// and saved at once.
#pragma once

#include "soak/Dice.h"
#include "soak/Logbook.h"

namespace soak {

class Gifts {
 public:
  Gifts(Dice& dice, Logbook& logbook) : dice_(dice), logbook_(logbook) {}
  void GiveAny();

 private:
  void GiveCredits();
  void GiveShip();
  void GiveJob();  // also one that its reputation does not earn yet
  void GiveStation();
  void DoChoreOfStory();

  Dice& dice_;
  Logbook& logbook_;
};

}  // namespace soak
