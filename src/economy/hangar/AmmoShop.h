// Stand-in: prices of ammunition.
#pragma once

#include "combat/weapons/eMissile.h"

namespace game {

class AmmoShop {
 public:
  static float GetMissilePrice(eMissile mt);  // of one piece, with the player's skill
};

}  // namespace game
