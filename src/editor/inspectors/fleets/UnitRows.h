// The rows that the panels of fleets and stations begin with: name, place, nation and state.
#pragma once

#include "editor/inspectors/framework/BuildPanel.h"

namespace game {

class SpaceLogicUnit;

struct UnitRows {
  // Their controls call the panel's "ChangeLocation", "SelectNation", "PrevState" and "NextState".
  static UnitRows Furnish(Area& area, const Component& panel, const Callback<const std::string&>& nameTyped);
  static std::string PlaceOf(const SpaceLogicUnit& unit);
  static void TurnState(SpaceLogicUnit& unit, int by);

  void Show(const SpaceLogicUnit& unit, const std::string& placeName) const;
  bool Rename(SpaceLogicUnit& unit, const std::string& typed) const;  // false: it is the same, or not allowed

  NameRow name;
  ValueRow location, nation, state;
};

}  // namespace game
