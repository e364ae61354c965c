/*
 * Gives each kind of action a number, its place in a fixed list of names, and answers lookups from
 * number to kind and back. The names are turned into kinds once, on first use, and later lookups
 * share that result. Checking and compiling a file are both handed to LogicCompiler; the check
 * takes only the file and touches no list of nodes.
 */
#include "logic/files/LogicEditorSerializer.h"

#include <array>

#include "logic/files/LogicCompiler.h"
#include "logic/runtime/LogicAction.h"

namespace game {
namespace {

// Files hold the places in this list: nothing in it ever moves, and new kinds go to its end.
constexpr std::array kNames = {
    "A_AddAsteroidBelt",
    "A_AddAsteroidsField",
    "A_AddGold",
    "A_AddLocation",
    "A_AddPlanet",
    "A_AddPlanetRing",
    "A_AddPlayerShip",
    "A_AddSpaceLocation",
    "A_AddStarSystem",
    "A_AddWormhole",
    "A_Add_Score",
    "A_BlockDocking",
    "A_BlockDockingRemove",
    "A_CreateFleet",
    "A_Create_Space_Station",
    "A_Dialoque",
    "A_Dialoque_Question",
    "A_FinishCampaign",
    "A_Node_Activate",
    "A_QuestLog_Add",
    "A_QuestLog_ClearAll",
    "A_QuestLog_Remove",
    "A_ReloadAllForFree",
    "A_SendFleet",
    "A_SetDefaultStarSystem",
    "A_SetPlayerPosition",
    "A_Set_Nation_Name",
    "A_Set_Relation",
    "A_Shop_AddShip",
    "A_Shop_AddWare",
    "A_Shop_ShipPrice",
    "ShopAddGroupWare",
    "ShopAddGroupShip",
    "A_Create_Ground_Station",
    "PlayerAddGroupShip",
    "LogicActionSetFriend",
    "LogicActionSetEnemy",
    "PlayerAddGroupShipFleet",
    "A_AddReputation",
    "A_SetFleetNation",
    "A_FleetAddShip",
    "A_DestroyFleet",
    "A_CreateJumpgate",
    "A_JumpgateSetProgress",
    "A_JumpgateSetParts",
    "A_RemovePlayerCargo",
    "A_EnableStationJobs",
    "A_DisableStationJobs",
    "A_SetupJobs",
    "A_EnableAutoExpanse",
    "A_DisableAutoExpanse",
    "A_ChangeFleetColor",
    "A_RestoreFleetColor",
    "A_EnableTutorial",
    "A_SelectFleet",
    "A_UnselectFleet",
    "LogicActionCreateFleetAtFleet",
    "A_BlockExpanseStar",
    "A_FleetPurchasable",
    "A_ExplodeFleet",
    "A_ShowWormholes",
    "A_HideWormholes",
    "A_RefuelAll",
    "A_RepairAll",
    "A_SetupAllFull",
    "A_Shop_AddPremiumShips",
    "A_Shop_AddStandardShips",
    "A_BeginChapter",
    "A_EndChapter",
    "A_SingleConditionPath",
    "A_ProtectFleet",
    "A_EnableMapTutorial",
};

}  // namespace

const std::vector<const LogicKind*>& LogicEditorSerializer::Actions() {
  static const std::vector<const LogicKind*> kinds = [] {
    std::vector<const LogicKind*> found;
    // The result of Find goes in without a test, so that places here match places in the names:
    // A_AddGold is 2 in both. Leaving an entry out would shift all numbers after it.
    for (const char* name : kNames) found.push_back(LogicKind::Find(name));
    return found;
  }();
  return kinds;
}

int LogicEditorSerializer::GetActionIndex(const LogicKind& type) {
  // Compares addresses, not names, so the kind must be the very object that Find returned.
  const auto found = std::ranges::find(Actions(), &type);
  return found == Actions().end() ? -1 : int(found - Actions().begin());
}
int LogicEditorSerializer::GetActionIndex(const LogicAction& action) {
  return GetActionIndex(action.GetKind());
}

bool LogicEditorSerializer::CanRead(const engine::Json& save) {
  // Both a place (0 or more) and kNoFile (-2) count as unreadable; only -1 passes.
  return LogicCompiler::FindUnreadable(save) == LogicCompiler::kAllReadable;
}

bool LogicEditorSerializer::CreateLogic(const engine::Json& save, std::vector<LogicNodePtr>& nodes) {
  // The compiler keeps references to both arguments, so it lives for this one call only.
  return LogicCompiler(save, nodes).Compile();
}

}  // namespace game
