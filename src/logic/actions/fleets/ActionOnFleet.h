// The actions that only name a fleet or a station: its id is all that is stored of them. They differ in their effect,
// and in what authors may pick for them.
#pragma once

#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class ActionOnFleet : public LogicAction,
                      public ILogicNodeSerializable,
                      public ILogicNodeIdentifying,
                      public ILogicNodePicker {
  LOGIC_ACTION_BASE(ActionOnFleet, LogicAction)

 public:
  std::string fleetID;

  std::string Save() const override { return fleetID; }
  void Load(std::string_view save) override { ReadField(save, fleetID); }
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
  EntityKind GetPickType() const override;  // any fleet or station
};

class A_DestroyFleet : public ActionOnFleet {
  LOGIC_ACTION(A_DestroyFleet, ActionOnFleet)

 public:
  void LogicAction_Execute() override;
  EntityKind GetPickType() const override;
};

// Blows up its ships in the present battle.
class A_ExplodeFleet : public ActionOnFleet {
  LOGIC_ACTION(A_ExplodeFleet, ActionOnFleet)

 public:
  void LogicAction_Execute() override;
  EntityKind GetPickType() const override;
};

class A_RestoreFleetColor : public ActionOnFleet {
  LOGIC_ACTION(A_RestoreFleetColor, ActionOnFleet)

 public:
  void LogicAction_Execute() override;
};

// The editor's map marks a fleet that a story selects more often than it unselects it.
class ActionOnSelection : public ActionOnFleet, public ILogicNodeGroupPicker {
  LOGIC_ACTION_BASE(ActionOnSelection, ActionOnFleet)

 public:
  void Load(std::string_view save) override;
  void SetIdentifying(const std::string& text) override;
  void NodeRemoved() override { UpdateSelection(0); }
  std::vector<EntityKind> GetGroupTypes() const override { return SpaceUnitKinds::SpaceWithJumpgates(); }

 private:
  int Weight() const;                   // 1 selects, -1 unselects
  void UpdateSelection(int own) const;  // with what this action counts for
};

class A_SelectFleet : public ActionOnSelection {
  LOGIC_ACTION(A_SelectFleet, ActionOnSelection)

 public:
  void LogicAction_Execute() override;
};

class A_UnselectFleet : public ActionOnSelection {
  LOGIC_ACTION(A_UnselectFleet, ActionOnSelection)

 public:
  void LogicAction_Execute() override;
  EntityFilter GetFilterPickList() const override;
};

class A_BlockDocking : public ActionOnFleet {
  LOGIC_ACTION(A_BlockDocking, ActionOnFleet)

 public:
  void LogicAction_Execute() override;
  EntityKind GetPickType() const override { return EntityKind::Of<ILogicDockable>(); }
  EntityFilter GetFilterPickList() const override { return SpaceUnitKinds::IsDockable; }
};

class A_BlockDockingRemove : public A_BlockDocking {
  LOGIC_ACTION(A_BlockDockingRemove, A_BlockDocking)

 public:
  void LogicAction_Execute() override;
};

class ActionOnShipShop : public ActionOnFleet, public ILogicNodeGroupPicker {
  LOGIC_ACTION_BASE(ActionOnShipShop, ActionOnFleet)

 public:
  EntityFilter GetFilterPickList() const override { return SpaceUnitKinds::IsDockable; }
  std::vector<EntityKind> GetGroupTypes() const override { return SpaceUnitKinds::DefaultSpaceUnits(); }
};

class A_Shop_AddPremiumShips : public ActionOnShipShop {
  LOGIC_ACTION(A_Shop_AddPremiumShips, ActionOnShipShop)

 public:
  void LogicAction_Execute() override;
};

class A_Shop_AddStandardShips : public ActionOnShipShop {
  LOGIC_ACTION(A_Shop_AddStandardShips, ActionOnShipShop)

 public:
  void LogicAction_Execute() override;
};

}  // namespace game
