// The radio's calls about hits on the player's ship: one in five seconds at most, and the urgent one goes first.
#pragma once

namespace game {

class RadioHelper {
 public:
  static void HitPlayer();
  static void HitPlayerCritical();

 private:
  static inline double hitTime = 0, hitTimeCritical = 0;  // until when each is held back
};

}  // namespace game
