// The panel of the condition that asks whether a fleet has a kind of ship.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/runtime/LogicCondition.h"
#include "universe/ships/eShip.h"

namespace game {

class LE_LI_FleetHasShip : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_FleetHasShip, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  using LogicEditorInspector::Show;
  LE_LI_FleetHasShip& Show(const LogicConditionPtr& shown);
  void ChooseFleet();
  void ChooseShip();
  void SelectFleet(const std::string& id);
  void SelectShip(eShip chosen);

 private:
  void Repaint() override;
  std::pair<std::string, eShip> Data() const { return condition->GetData<std::string, eShip>(false); }

  LogicConditionPtr condition;
  ValueRow fleet, ship;
};

}  // namespace game
