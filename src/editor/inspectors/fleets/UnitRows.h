// The rows that the panels of fleets and stations begin with: name, place, nation and state.
#pragma once

#include "editor/inspectors/framework/BuildPanel.h"

namespace game {

class SpaceLogicUnit;

struct UnitRows {
  static UnitRows Furnish(Area& area, const Callback<const std::string&>& nameTyped, const Press& changeLocation,
                          const Press& changeNation, const Press& previousState, const Press& nextState);
  static std::string PlaceOf(const SpaceLogicUnit& unit);
  static void TurnState(SpaceLogicUnit& unit, int by);

  void Show(const SpaceLogicUnit& unit, const std::string& placeName) const;
  bool Rename(SpaceLogicUnit& unit, const std::string& typed) const;  // false: it is the same, or not allowed

  NameRow name;
  ValueRow location, nation, state;
};

}  // namespace game
