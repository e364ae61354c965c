/*
 * Builds and draws the rows shared by the panels of fleets and stations, and applies a new name or
 * state to the unit. Reporting a change is left to the panel, and so is filling the name field,
 * which Show() does not touch.
 */
#include "editor/inspectors/fleets/UnitRows.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/lists/Pickers.h"
#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "universe/galaxy/SpaceLocationUtility.h"

namespace game {

UnitRows UnitRows::Furnish(Area& area, const Callback<const std::string&>& nameTyped, const Press& changeLocation,
                           const Press& changeNation, const Press& previousState, const Press& nextState) {
  // A braced list is evaluated from left to right, so the rows are cut from the area in this
  // order.
  return {BuildPanel::NameField(area, nameTyped), BuildPanel::Choice(area, "tUI_Location", changeLocation),
          BuildPanel::Choice(area, "tUI_Nation", changeNation),
          BuildPanel::Cycle(area, "tUI_State", previousState, nextState)};
}

std::string UnitRows::PlaceOf(const SpaceLogicUnit& unit) {
  return SpaceLocationUtility::GetFullName(fmt::format("S{}", unit.SystemID), unit.createAtLocation);
}

void UnitRows::TurnState(SpaceLogicUnit& unit, int by) {
  constexpr int kStates = int(eFleetState::known) + 1;
  // Adding kStates keeps the sum from going below zero when by is -1: with four states, 0 becomes
  // (0 + 4 - 1) % 4 = 3. The count holds as long as known is the last state.
  unit.state = eFleetState((int(unit.state) + kStates + by) % kStates);
}

void UnitRows::Show(const SpaceLogicUnit& unit, const std::string& placeName) const {
  placeName.empty() ? location.Ask("tChooseLocation") : location.Show(placeName);
  Pickers::ShowNation(nation, unit.nation);
  // The key is made from the name of the value: known gives "tFleetStateKnown".
  state.Show(Trl::Get("tFleetState" + engine::UpperFirst(engine::NameOf<eFleetState>(unit.state))));
}

bool UnitRows::Rename(SpaceLogicUnit& unit, const std::string& typed) const {
  // The name the unit already has is accepted without a check, so typing it again clears the
  // warning.
  const bool isValid = typed == unit.fleetName || LogicHelper::IsValidName(typed);
  name.MarkInvalid(!isValid);
  if (!isValid || typed == unit.fleetName) return false;
  unit.fleetName = typed;
  return true;
}

}  // namespace game
