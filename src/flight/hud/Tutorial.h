// Stand-in: the first-flight tutorial: which of its steps the player has reached.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eTutorial, activateSteering, turnThePlane, approachEnemyFighters, lockFighter, shootFighter, endTutorial,
           num)

class Tutorial {
 public:
  static int GetStep() { return step; }
  static void SetStep(int s) { step = s; }
  static void Reset() { step = int(eTutorial::endTutorial); }
  static void Activate() { step = 0; }
  static void ActivateMap() {}  // the hint of the star map belongs to a tutorial object, which no scene has yet
  static bool IsFinished() { return step > int(eTutorial::shootFighter); }

 private:
  static inline int step = int(eTutorial::endTutorial);
};

}  // namespace game
