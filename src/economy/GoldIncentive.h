// Tells the player that the credits do not suffice.
#pragma once

namespace game {

class GoldIncentive {
 public:
  static void Show(int amount);

  static inline int missingGold = 0;  // at least 100
};

}  // namespace game
