// A place for one advert of the mediation service: it is loaded, shown, and loaded again. Dropping it frees the advert.
// This one never gets any.
#pragma once

#include <map>
#include <string>

#include "base/Callback.h"
#include "base/EnumNames.h"

namespace engine {

NAMED_ENUM(AdKind, rewardedVideo, fullScreen, offerWall)
NAMED_ENUM(AdEvent, loaded, failedToLoad, availabilityChanged, opened, failedToShow, shown, started, ended, clicked,
           leftApplication, paid, rewarded, credited, failedToCredit, closed)

// What a service tells about its adverts, on the main thread and possibly inside a call to it.
struct AdReport {
  AdEvent event;
  int value = 0;             // credited: the new credits; availabilityChanged: 1 or 0; a failure: its code
  std::string details = {};  // for the log
};
using AdListener = Callback<const AdReport&>;
using AdRequest = std::map<std::string, std::string>;  // extras, of which there are mostly none

class AdUnit {
 public:
  virtual ~AdUnit() = default;
  virtual void Load(const AdRequest&) {}
  virtual bool IsLoaded() const { return false; }
  virtual void Show() {}

  AdListener listener;
};

}  // namespace engine
