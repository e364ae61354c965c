// What the build runs on: the one table that target-dependent code asks. These are the values of the phone build,
// which the Linux window shows, too.
#pragma once

namespace game {

class Platform {
 public:
  static constexpr bool android = true;
  static constexpr bool google = true;
  static constexpr bool mobile = true;
  static constexpr bool haveTouch = true;
  static constexpr bool haveAccelerometer = true;

#ifdef TESTER_BUILD
  static constexpr bool testerBuild = true;  // cmake -DTESTER=ON
#else
  static constexpr bool testerBuild = false;
#endif
  static constexpr bool editor = false;
  static constexpr bool iOS = false;
  static constexpr bool steam = false;
  static constexpr bool macOsStandalone = false;
  static constexpr bool winStore = false;
  static constexpr bool winStandalone = false;
  static constexpr bool linuxStandalone = false;
  static constexpr bool nintendoSwitch = false;
  static constexpr bool amazon = false;
  static constexpr bool udp = false;
  static constexpr bool PC = false;
  static constexpr bool console = false;
  static constexpr bool standalone = false;
  static constexpr bool facebook = false;
  static constexpr bool keyboardAvailable = false;
  static constexpr bool paidGame = false;
  static constexpr bool noAds = false;
  static constexpr bool testVersionWithoutSaves = false;

  static constexpr const char* str0xA0 = "\u00a0";  // the no-break space
  static constexpr const char* GetPlatformID() {
    return "GOOGLE";
  }
};

}  // namespace game
