// Keeps two adverts of one kind apart. It goes by the player's clock, so it also runs while the game is closed.
#pragma once

#include "base/DateTime.h"

namespace game {

struct AdTimer {
  double RemainingSec() const;  // until the next may be shown; 0 or less: now
  bool IsDue() const { return RemainingSec() <= 0; }
  // The next one is loaded a little before it is due, counted from the last advert or the last failure.
  bool WantsLoading() const;
  bool IsNearlyDue() const;  // the same, whatever failed since

  void Set(engine::DateTime shown) { lastShowTime = lastShowTime4request = shown; }
  void Restart();  // one was shown just now
  void PostponeLoading();
  void Expire();  // as if the last one was a day ago

  // For those with a key: the last time among the protected values.
  void Store() const;
  void Restore();

  int delaySec = 0;
  const char* key = "";
  engine::DateTime lastShowTime = {}, lastShowTime4request = {};
};

}  // namespace game
