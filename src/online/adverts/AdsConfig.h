// What a publisher sets before the game starts in order to have adverts, together with the services of
// platform/adverts. As it stands there are none, and nobody is asked for any.
#pragma once

#include <string>
#include <vector>

namespace game {

struct AdsConfig {
  static inline bool masterSwitch = false;
  static inline bool testMode = false;     // delays of a minute, a log, test devices, no stored times
  static inline bool testAdUnits = false;  // the mediation service's samples in place of the units below

  // As the services hand them out.
  static inline std::string interstitialUnitAndroid, rewardedUnitAndroid, interstitialUnitIOS, rewardedUnitIOS;
  static inline std::string secondServiceKeyAndroid, secondServiceKeyIOS;
  static inline std::vector<std::string> testDeviceIds;
  // Tells whether the player's region demands consent. Without one every player is asked.
  static inline std::string consentHost;
};

}  // namespace game
