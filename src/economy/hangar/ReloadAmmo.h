// Stand-in: fills up the ammunition of the player's ships at the present station.
#pragma once

namespace game {

class ReloadAmmo {
 public:
  static void ReloadAllForFree();
  static int MissingAllAmmoCost();
  static bool NeedRelad() { return MissingAllAmmoCost() > 0; }
};

}  // namespace game
