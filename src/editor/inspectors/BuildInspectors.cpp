/*
 * Adds the editor's panels to one screen, group by group, through BuildPanel::Add. The order of
 * the calls and of the types in each list is the order in which the panels are added, and the
 * choice of a panel depends on it. A new panel therefore needs a place in these lists after the
 * panel of its base, or it would not be the one opened for its kind.
 */
#include "editor/inspectors/BuildInspectors.h"

#include "editor/inspectors/conditions/LE_LI_CargoComparator.h"
#include "editor/inspectors/conditions/LE_LI_FleetHasShip.h"
#include "editor/inspectors/conditions/LE_LI_JumpgateComparator.h"
#include "editor/inspectors/conditions/LE_LI_NumberComparator.h"
#include "editor/inspectors/conditions/LE_LI_ReputationComparator.h"
#include "editor/inspectors/fleets/LE_LI_CreateFleetAtFleet.h"
#include "editor/inspectors/fleets/LE_LI_FleetAddShip.h"
#include "editor/inspectors/fleets/LE_LI_FleetPurchasable.h"
#include "editor/inspectors/fleets/LE_LI_SendFleet.h"
#include "editor/inspectors/fleets/LE_LI_SetFleetNation.h"
#include "editor/inspectors/fleets/LE_LI_Station.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "editor/inspectors/lists/LE_LI_CustomList.h"
#include "editor/inspectors/lists/LE_LI_Empty.h"
#include "editor/inspectors/lists/LE_LI_FilteredLogicList.h"
#include "editor/inspectors/lists/LE_LI_InputNumber.h"
#include "editor/inspectors/lists/LE_LI_Pick.h"
#include "editor/inspectors/trade/LE_LI_PlayerShip.h"
#include "editor/inspectors/trade/LE_LI_RemoveCargo.h"
#include "editor/inspectors/trade/LE_LI_SetupJobs.h"
#include "editor/inspectors/trade/LE_LI_ShipShopDiscount.h"
#include "editor/inspectors/trade/LE_LI_ShopShip.h"
#include "editor/inspectors/trade/LE_LI_ShopWare.h"
#include "editor/inspectors/world/LE_LI_AddReputation.h"
#include "editor/inspectors/world/LE_LI_BlockExpanseStar.h"
#include "editor/inspectors/world/LE_LI_CreateJumpgate.h"
#include "editor/inspectors/world/LE_LI_JumpgateSet.h"
#include "editor/inspectors/world/LE_LI_NationRelation.h"
#include "editor/inspectors/world/LE_LI_NodeActivate.h"
#include "editor/inspectors/world/LE_LI_QuestLog.h"

namespace game {
namespace {

// The fold over the comma operator runs from left to right, so panels are added exactly as listed.
// AddPanels<A, B> adds A first and then B; if both fit, B is the one opened.
template <class... Panels>
void AddPanels(const Area& screen) {
  (BuildPanel::Add<Panels>(screen), ...);
}

}  // namespace

// The panel of a derived kind follows that of its base: the last one that fits is opened.
void BuildInspectors(const Area& screen) {
  // The general panels for picking and entering values go in ahead of the panels for particular
  // actions and conditions.
  AddPanels<LE_LI_Empty, LE_LI_Pick, LE_LI_InputNumber, LE_LI_CustomList, LE_LI_LogicList, LE_LI_FilteredLogicList>(
      screen);
  AddPanels<LE_LI_Fleet, LE_LI_CreateFleetAtFleet, LE_LI_FleetAddShip, LE_LI_SendFleet, LE_LI_SetFleetNation,
            LE_LI_ChangeFleetColor, LE_LI_FleetPurchasable, LE_LI_Station>(screen);
  AddPanels<LE_LI_PlayerShip, LE_LI_PlayerShipFleet, LE_LI_ShopShip, LE_LI_ShopWare, LE_LI_ShipShopDiscount,
            LE_LI_RemoveCargo, LE_LI_SetupJobs, LE_LI_EnableSideJobs>(screen);
  AddPanels<LE_LI_CreateJumpgate, LE_LI_JumpgateSetProgress, LE_LI_JumpgateSetParts, LE_LI_NationRelation,
            LE_LI_AddReputation, LE_LI_BlockExpanseStar, LE_LI_NodeActivate, LE_LI_QuestLog>(screen);
  // LE_LI_Comparator and LE_LI_JumpgateComparator are abstract and cannot be added themselves;
  // only the kinds derived from them stand here.
  AddPanels<LE_LI_FleetHasShip, LE_LI_NumberComparator, LE_LI_ReputationComparator, LE_LI_CargoComparator,
            LE_LI_JumpgateProgressComparator, LE_LI_JumpgatePartsComparator>(screen);
  AddPanels<LevelEditorAlert>(screen);
}

}  // namespace game
