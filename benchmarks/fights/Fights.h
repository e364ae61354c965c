// Single fights, each flown by the test pilot or watched by a player who only flies on. Whoever starts one is in a
// process of its own.
#pragma once

#include <optional>
#include <vector>

#include "universe/ships/eShip.h"

namespace game {

struct Outcome {
  bool isWon = false, isLost = false;
  bool isRammed = false;  // lost to something in the way
  double seconds = 0;     // until one side was gone
  double shieldLasted = 1e9;
  int hullLost = 0;     // percent of the flown ship
  int modulesLost = 0;  // of stations on the player's side
  int enemies = 0, alliesLost = 0;
};

class Fights {
 public:
  static Outcome First(int seed, bool fires);            // of a new game; without a shot for two minutes
  static Outcome OverLand(int seed);                     // the same raiders at a mine
  static Outcome AmongThemselves(eShip kind, int seed);  // four against four
  // Seven raiders against a ship that nobody helps. The seconds count from the first hit to its loss, at most ten
  // minutes.
  static Outcome Siege(eShip ward, int seed);
  static Outcome Hunt(eShip own, eShip prey, int seed);  // without upgrades, for a big ship that flies alone
  // Without upgrades, against the job's two groups of fighters; won: a ship to protect, if there is one, stands, too.
  static Outcome Job(eShip own, int level, std::optional<eShip> ward, int seed);
  // The last battle of the long campaign without its allies, and without upgrades.
  static Outcome Flagship(const std::vector<eShip>& own, int seed);
  static Outcome Whatever(eShip enemy, const char* place);  // against one of that kind, by a ship that cannot be lost
};

}  // namespace game
