// The nations spread over the galaxy while time passes: the switch and the clock of that, the stars that are closed to
// them, and the choice of places.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "scene/Behaviour.h"
#include "state/player/Handles.h"
#include "universe/expansion/ByteList.h"

namespace game {

class NationExpanse;
class SectorInfo;

class ExpanseModule : public engine::Behaviour {
  BEHAVIOUR(ExpanseModule, Behaviour)

 public:
  NAMED_ENUM_IN(ExpanseModule, UnitType, Mine = 1, Outpost = 2, Depot = 4, Station = 8)
  NAMED_ENUM_IN(ExpanseModule, UnitLocation, Space, Ground)

  static constexpr int updateInterval = 168;  // hours for each cycle
  static constexpr const char* IDPrefix = "EF";
  static constexpr int MaxLocationsPerPlanet = 16;  // that count when nations look at their neighbours

  static void Init();   // the clock only
  static void Reset();  // all of it: nothing of another game stays
  static void Enable() { isEnabled = true; }
  static void Disable() { isEnabled = false; }
  static void DisableStar(uint8_t starId, bool disable);
  static void InitWorld();
  static void TimePassed(int deltaTime);
  static void NoteChange() { hasChanged = true; }  // something was built, or claimed
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  void OnCreate() override;
  void OnDestroy() override;

  std::vector<std::shared_ptr<NationExpanse>> _nations;  // those of the data when none are given
  static inline int nextFleetId = 1;

 private:
  struct NextStar {
    StarSystemPtr star;  // none: the nation stays where it is
    const SectorInfo* from = nullptr;
  };
  static bool IsBlocked(std::string_view starSystemID);
  static bool RunCycle();  // false when nothing came of it
  static void Settle(bool settleIfNoAction);
  static void Progress();
  static NextStar FindNextStar(const NationExpanse& nation, bool settleIfNoAction);
  void OnUniverseReady() { InitWorld(); }
  void OnTimePassed(int time) { TimePassed(time); }

  static inline bool hasChanged = false;
  static inline bool isEnabled = false;
  static inline int Time = 0;
  static inline int totalCycles = 0;
  static inline ByteList blockedStars;
  static inline std::vector<std::shared_ptr<NationExpanse>> nations;
};

}  // namespace game
