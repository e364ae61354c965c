// The player's settings: switches and sliders, stored together as one short text, and a few values that the whole
// user interface shares.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eCheck, _unused0, friendsOnRadar, autoAvoidObstacles, optimizedMode, useVirtualJoystick, invertAxisY,
           _unused2, useJoystickVibration, _unused3, showSubtitles, autoFire, showCursor, cap30FPS, _unused4, _unused5,
           translateCommunityTexts, num)
NAMED_ENUM(eSlider, volumeInterface, volumeBattle, volumeMusic, virtualJoystickSize, accelerometerSensitivity,
           UItransparency, __unused0, fuel, num)
NAMED_ENUM(eCheckNotSaved, none, freeCamera, num)

class MUI_data {
 public:
  static constexpr int countB = int(eCheck::num);
  static constexpr int countF = int(eSlider::num);
  static constexpr int countNS = int(eCheckNotSaved::num);
  static constexpr int verNum = 8;  // of the stored form

  static void Init();
  static void InitDefaults();
  static void Load();
  static void Save();
  static bool CanLoad();
  static bool IsReady() { return ready; }

  static bool Get(eCheck i) {
    if (!ready) Init();
    return i < eCheck::num && statesB[size_t(i)];
  }
  static bool SteersByStick();  // with a finger on the screen. Where nothing can be tilted, the switch does not count
  static void Set(int i, bool v);
  static void Switch(eCheck i);
  static float GetFloat(eSlider i) { return i < eSlider::num ? statesF[size_t(i)] : 0; }
  static void SetFloat(eSlider i, float v);
  static bool GetNS(eCheckNotSaved i) { return statesNS[size_t(i)]; }
  static void SetNS(int i, bool v);
  static void SwitchNS(eCheckNotSaved i);

  static inline float scale = 1;                    // of the whole interface, set by the screen scaler
  static inline bool lineBreakCH = false;           // lines may break between any two wide characters
  static inline bool dontRemoveLineBreaks = false;  // for languages without blanks
  static inline bool isEditingLayout = false;       // the player arranges the flight's controls: the back key is taken
  static inline bool defUseNationalVoices = true;

 private:
  static std::string Key() { return "MUI_data" + std::to_string(verNum); }
  static std::string Written();
  static void Read(std::string_view text);

  static inline std::array<bool, countB> statesB{};
  static inline std::array<float, countF> statesF{};
  static inline std::array<bool, countNS> statesNS{};
  static inline bool ready = false;
};

}  // namespace game
