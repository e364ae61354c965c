/*
 * Carries out the actions that need only a fleet's id. Some look the fleet up in all star systems
 * and do nothing if it is gone; the others hand the id to a register such as FleetColor,
 * FleetMapSelection or DockingPermission. The select and unselect actions also keep the editor's
 * map up to date: loading, renaming or removing one counts anew all those that name its fleet.
 */
#include "logic/actions/fleets/ActionOnFleet.h"

#include "economy/trade/ShopManager.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetColor.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"

namespace game {

LOGIC_KIND(ActionOnFleet)
LOGIC_KIND(ActionOnSelection)
LOGIC_KIND(ActionOnShipShop)

LOGIC_KIND(A_DestroyFleet)
void A_DestroyFleet::LogicAction_Execute() {
  if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) fleet->Delete();
}

LOGIC_KIND(A_ExplodeFleet)
void A_ExplodeFleet::LogicAction_Execute() {
  if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) fleet->DestroyShips();
}

// Undoes A_ChangeFleetColor for the same id.
LOGIC_KIND(A_RestoreFleetColor)
void A_RestoreFleetColor::LogicAction_Execute() {
  FleetColor::Remove(fleetID);
}

LOGIC_KIND(A_SelectFleet)
void A_SelectFleet::LogicAction_Execute() {
  FleetMapSelection::Add(fleetID);
}

LOGIC_KIND(A_UnselectFleet)
void A_UnselectFleet::LogicAction_Execute() {
  FleetMapSelection::Remove(fleetID);
}

// A_BlockDockingRemove takes the same id out again.
LOGIC_KIND(A_BlockDocking)
void A_BlockDocking::LogicAction_Execute() {
  DockingPermission::Add(fleetID);
}

LOGIC_KIND(A_BlockDockingRemove)
void A_BlockDockingRemove::LogicAction_Execute() {
  DockingPermission::Remove(fleetID);
}

LOGIC_KIND(A_Shop_AddPremiumShips)
void A_Shop_AddPremiumShips::LogicAction_Execute() {
  ShopManager::AddShipShop(fleetID)->AddAllPremiumShips();
}

LOGIC_KIND(A_Shop_AddStandardShips)
void A_Shop_AddStandardShips::LogicAction_Execute() {
  ShopManager::AddShipShop(fleetID)->AddAllNonPremiumShips();
}

EntityKind ActionOnFleet::GetPickType() const {
  return EntityKind::Of<SpaceLogicUnit>();
}
// Narrower than the base: a station is a SpaceLogicUnit but no A_CreateFleet, so it is not
// offered.
EntityKind A_DestroyFleet::GetPickType() const {
  return EntityKind::Of<A_CreateFleet>();
}
EntityKind A_ExplodeFleet::GetPickType() const {
  return EntityKind::Of<A_CreateFleet>();
}

EntityFilter A_UnselectFleet::GetFilterPickList() const {
  // Offers the fleets that are selected now. The action's own fleet stays in the list even when it
  // is not selected, as its own unselecting may be the reason. The id is captured as a copy, so
  // the filter does not depend on the action later on.
  return [own = fleetID](const ILogicIdentifiable& unit) {
    const std::string id = unit.GetID();
    return !id.empty() && (id == own || FleetMapSelection::Exist(id));
  };
}

void ActionOnSelection::Load(std::string_view save) {
  ActionOnFleet::Load(save);
  UpdateSelection(Weight());
}

// The old fleet is counted first without this action, while fleetID still names it. After the
// change the new fleet is counted with it. In another order the old fleet would keep a stale mark.
void ActionOnSelection::SetIdentifying(const std::string& text) {
  UpdateSelection(0);
  fleetID = text;
  UpdateSelection(Weight());
}

// Any kind other than A_SelectFleet counts as unselecting.
int ActionOnSelection::Weight() const {
  return GetKind().Is(A_SelectFleet::StaticKind()) ? 1 : -1;
}

void ActionOnSelection::UpdateSelection(int own) const {
  if (fleetID.empty() || !Node || !LogicEditorManager::IsValid()) return;
  // This action's share comes from own, so the loop leaves it out and it is not counted twice. Two
  // selects and one unselect give 1 and mark the fleet; when one select is removed, own is 0, the
  // sum is 0 and the mark goes.
  int sum = own;
  for (const auto& other : EntityRegistry::GetActions<ActionOnSelection>())
    if (other.get() != this && other->fleetID == fleetID) sum += other->Weight();
  FleetMapSelection::Remove(fleetID);
  if (sum > 0) FleetMapSelection::Add(fleetID);
}

}  // namespace game
