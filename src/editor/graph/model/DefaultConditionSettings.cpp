/*
 * Gives a condition starting data that fits its kind, then sets its comparer to Greater, so a gold
 * condition starts with the id "0" and Greater. Kinds that return inside the switch skip that last
 * step and keep the comparer they came with.
 */
#include "editor/graph/model/DefaultConditionSettings.h"

#include "economy/trade/eWare.h"
#include "logic/runtime/LogicCondition.h"
#include "universe/ships/eShip.h"

namespace game {

void DefaultConditionSettings::Apply(LogicCondition& condition) {
  using enum LogicCondition::eCondition;
  switch (condition.condition) {
    case reputation:
      condition.SetData(eNation::num, 0);
      break;
    case gold:
    case playerShipCount:
      condition.id = "0";
      break;
    case jumpgateProgress:
    case jumpgateConstructionParts:
      condition.SetData(std::string(), 0);
      break;
    case playerCargo:
      condition.SetData(eWare::num, 0);
      break;
    case fleetHasShip:
      return condition.SetData(std::string(), eShip::num);  // compares nothing
    case fleet_destroyed:
    case player_at_fleet:
    case docked_in_fleet:
    case docked_in_other_fleet:
    case need_reload:
    case timeOver:
    case scoreOver:
    case jumpgateCompleted:
    case playerUndocked:
    case playerDocked:
    case fleetAlive:
    case fleetArrived:
    case needRepair:
    case needRefuel:
    case num:
      return;
  }
  // Reached only by the kinds that break: a new kind with a value to compare must break, not
  // return.
  condition.comparer = LogicCondition::Comparer::Greater;
}

}  // namespace game
