#include "logic/actions/fleets/ActionOnFleet.h"

#include "economy/trade/ShopManager.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetColor.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"

// The actions themselves differ in their effect alone and are made by their names, so they stand here together.
namespace game {

const LogicKind& ActionOnFleet::StaticKind() {
  static const LogicKind kind("ActionOnFleet", &LogicAction::StaticKind(), nullptr);
  return kind;
}

class A_DestroyFleet : public ActionOnFleet {
  LOGIC_ACTION(A_DestroyFleet, ActionOnFleet)
  void LogicAction_Execute() override {
    if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) fleet->Delete();
  }
};
LOGIC_KIND(A_DestroyFleet)

// Blows up its ships in the present battle.
class A_ExplodeFleet : public ActionOnFleet {
  LOGIC_ACTION(A_ExplodeFleet, ActionOnFleet)
  void LogicAction_Execute() override {
    if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) fleet->DestroyShips();
  }
};
LOGIC_KIND(A_ExplodeFleet)

class A_RestoreFleetColor : public ActionOnFleet {
  LOGIC_ACTION(A_RestoreFleetColor, ActionOnFleet)
  void LogicAction_Execute() override { FleetColor::Remove(fleetID); }
};
LOGIC_KIND(A_RestoreFleetColor)

class A_SelectFleet : public ActionOnFleet {
  LOGIC_ACTION(A_SelectFleet, ActionOnFleet)
  void LogicAction_Execute() override { FleetMapSelection::Add(fleetID); }
};
LOGIC_KIND(A_SelectFleet)

class A_UnselectFleet : public ActionOnFleet {
  LOGIC_ACTION(A_UnselectFleet, ActionOnFleet)
  void LogicAction_Execute() override { FleetMapSelection::Remove(fleetID); }
};
LOGIC_KIND(A_UnselectFleet)

class A_BlockDocking : public ActionOnFleet {
  LOGIC_ACTION(A_BlockDocking, ActionOnFleet)
  void LogicAction_Execute() override { DockingPermission::Add(fleetID); }
};
LOGIC_KIND(A_BlockDocking)

class A_BlockDockingRemove : public ActionOnFleet {
  LOGIC_ACTION(A_BlockDockingRemove, ActionOnFleet)
  void LogicAction_Execute() override { DockingPermission::Remove(fleetID); }
};
LOGIC_KIND(A_BlockDockingRemove)

class A_Shop_AddPremiumShips : public ActionOnFleet {
  LOGIC_ACTION(A_Shop_AddPremiumShips, ActionOnFleet)
  void LogicAction_Execute() override { ShopManager::AddShipShop(fleetID)->AddAllPremiumShips(); }
};
LOGIC_KIND(A_Shop_AddPremiumShips)

class A_Shop_AddStandardShips : public ActionOnFleet {
  LOGIC_ACTION(A_Shop_AddStandardShips, ActionOnFleet)
  void LogicAction_Execute() override { ShopManager::AddShipShop(fleetID)->AddAllNonPremiumShips(); }
};
LOGIC_KIND(A_Shop_AddStandardShips)

}  // namespace game
