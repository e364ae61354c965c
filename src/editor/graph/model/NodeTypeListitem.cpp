/*
 * Builds the two trees from which authors pick an action or a condition, and leads from a node to
 * its entry and from an entry to its icons. Each tree is made on first use and then kept. GetItem
 * finds an action by its C++ class and a condition by its enum value. GetActionKind goes the other
 * way, through a map that is filled while the tree of actions is built. That map knows entries by
 * their address, so it needs the entry from the tree itself and not a copy.
 */
#include "editor/graph/model/NodeTypeListitem.h"

#include "editor/graph/model/LogicEditorNode.h"
#include "logic/actions/fleets/A_ChangeFleetColor.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/A_Create_Ground_Station.h"
#include "logic/actions/fleets/A_Create_Space_Station.h"
#include "logic/actions/fleets/A_FleetAddShip.h"
#include "logic/actions/fleets/A_FleetPurchasable.h"
#include "logic/actions/fleets/A_ProtectFleet.h"
#include "logic/actions/fleets/A_SendFleet.h"
#include "logic/actions/fleets/A_SetFleetNation.h"
#include "logic/actions/fleets/ActionOnFleet.h"
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"
#include "logic/actions/story/A_Add_Score.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/actions/story/A_QuestLog_Add.h"
#include "logic/actions/story/A_QuestLog_Remove.h"
#include "logic/actions/story/A_SetPlayerPosition.h"
#include "logic/actions/story/A_SingleConditionPath.h"
#include "logic/actions/story/ActionsWithoutValues.h"
#include "logic/actions/trade/A_AddGold.h"
#include "logic/actions/trade/A_EnableStationJobs.h"
#include "logic/actions/trade/A_RemovePlayerCargo.h"
#include "logic/actions/trade/A_SetupJobs.h"
#include "logic/actions/trade/A_Shop_ShipPrice.h"
#include "logic/actions/trade/AddGroupShop.h"
#include "logic/actions/world/A_AddReputation.h"
#include "logic/actions/world/A_BlockExpanseStar.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "logic/actions/world/A_JumpgateSetParts.h"
#include "logic/actions/world/A_JumpgateSetProgress.h"
#include "logic/actions/world/A_Set_Relation.h"
#include "logic/runtime/LogicIcons.h"

namespace game {
namespace catalogue {
namespace {

using Entry = std::shared_ptr<UI::TreeViewItem>;
using O = LogicIcons::Operand;
using A = LogicIcons::Action;

// Action() adds to it, so it is empty until ActionTree() is first called. It does not own the
// entries: its keys hold good only while the tree keeps them alive.
std::unordered_map<const UI::TreeViewItem*, const LogicKind*> kindOfEntry;

// Has no key and no place in kindOfEntry, so GetActionKind returns null for a category. Its icon
// serves the entries below it that bring only one of their own.
Entry Category(const char* name, AnyEnum icon, UI::TreeViewItem::List items) {
  return std::make_shared<UI::TreeViewItem>(name, icon, std::move(items));
}

// Ties an entry to the class T in two ways: the type index is the key by which GetItem finds the
// entry, and kindOfEntry leads from the entry to T's kind. Both come from the same T, so they
// cannot drift apart.
template <class T>
Entry Action(const char* name, AnyEnum icon, AnyEnum icon2 = {}) {
  const Entry entry = std::make_shared<UI::TreeViewItem>(name, icon, icon2, std::type_index(typeid(T)));
  kindOfEntry[entry.get()] = &T::StaticKind();
  return entry;
}

// The key is the enum value wrapped in AnyEnum, just as GetItem wraps it for the search.
// Conditions are not put into kindOfEntry, so GetActionKind returns null for them.
Entry Condition(LogicCondition::eCondition kind, const char* name, AnyEnum icon, AnyEnum icon2 = {}) {
  return std::make_shared<UI::TreeViewItem>(name, icon, icon2, AnyEnum(kind));
}

// clang-format off
UI::TreeViewItem::List Actions() {
  // An action needs an entry here for GetItem to find it, and a class should have just one, since
  // the class is the key. A_Dialoque_Question has none because GetItem looks for A_Dialoque in its
  // place. An entry with one icon is shown with that of its category: A_CreateFleet gets O::Fleet
  // and A::Add. One with two icons uses its own: A_Create_Space_Station gets O::SpaceStation and
  // A::Add. The empty first icon of LogicActionSetFriend keeps O::Nation out, so A::Friend stands
  // alone.
  return {
      Category("tFleet", O::Fleet, {
          Action<A_CreateFleet>("tCreateFleet", A::Add),
          Action<A_Create_Space_Station>("tCreateSpaceStation", O::SpaceStation, A::Add),
          Action<A_Create_Ground_Station>("tCreateGroundStation", O::GroundStation, A::Add),
          Action<LogicActionCreateFleetAtFleet>("tCreateFleetAtFleet", A::Add),
          Action<A_SendFleet>("tSendFleet", A::Move),
          Action<A_SetFleetNation>("tSetFleetNation", O::Nation),
          Action<A_DestroyFleet>("tDestroyFleet", A::Remove),
          Action<A_ExplodeFleet>("tExplodeFleet", A::Explode),
          Action<A_FleetAddShip>("tFleetAddShip", A::Plus),
          Action<A_FleetPurchasable>("tSetFleetPurchasable", O::Shop),
          Action<A_ChangeFleetColor>("tChangeFleetColor", O::Color, A::Plus),
          Action<A_RestoreFleetColor>("tRestoreFleetColor", O::Color, A::Restore),
          Action<A_SelectFleet>("tSelectFleet", O::Ping, A::Add),
          Action<A_UnselectFleet>("tUnselectFleet", O::Ping, A::Remove),
          Action<A_ProtectFleet>("tProtectFleet", A::Protect),
      }),
      Category("tJumpgate", O::Jumpgate, {
          Action<A_CreateJumpgate>("tCreateJumpgate", A::Add),
          Action<A_JumpgateSetProgress>("tChangeJumpgateProgress", A::Progress),
          Action<A_JumpgateSetParts>("tChangeJumpgateParts", A::Count),
          Action<A_ShowWormholes>("tShowWormholes", O::Wormhole, A::Enable),
          Action<A_HideWormholes>("tHideWormholes", O::Wormhole, A::Disable),
      }),
      Category("tDockingBay", O::DockingBay, {
          Action<A_BlockDocking>("tBlockDocking", A::Remove),
          Action<A_BlockDockingRemove>("tAllowDocking", A::Add),
      }),
      Action<A_Dialoque>("tDialogue", O::Dialog),
      Category("tQuestLog", O::QuestLog, {
          Action<A_QuestLog_Add>("tLEQuestLogAdd", A::Add),
          Action<A_QuestLog_Remove>("tLEQuestLogRemove", A::Remove),
          Action<A_QuestLog_ClearAll>("tLEQuestLogClear", A::Clear),
      }),
      Category("tShop", O::Shop, {
          Action<A_ReloadAllForFree>("tLEReloadAll", A::ReloadAmmo, A::Ship),
          Action<A_RepairAll>("tLERepairAll", A::Repair, A::Ship),
          Action<A_RefuelAll>("tLERefuelAll", A::Refuel, A::Ship),
          Action<A_SetupAllFull>("tLESetupAllShipsFull", A::SetupAllShips, A::Ship),
          Action<ShopAddGroupWare>("tLEShopAddWare", A::Ware, A::Add),
          Action<ShopAddGroupShip>("tLEShopAddShip", A::Ship, A::Add),
          Action<A_Shop_ShipPrice>("tLEShopShipDiscount", A::Ship, A::Count),
          Action<A_Shop_AddPremiumShips>("tLEShopAddPremiums", A::Ship, A::ScoreOver),
          Action<A_Shop_AddStandardShips>("tLEShopAddStandards", A::Ship, A::Complete),
      }),
      Category("tPlayer", O::Player, {
          Action<PlayerAddGroupShip>("tAddPlayerShip", O::PlayerShip, A::Add),
          Action<PlayerAddGroupShipFleet>("tAddPlayerShipFleet", O::PlayerShipFleet, A::Add),
          Action<A_SetPlayerPosition>("tSetPlayerPosition", A::Location),
          Action<A_AddGold>("tAddPlayerGold", O::Gold, A::Add),
          Action<A_AddReputation>("tAddPlayerReputation", O::Nation),
          Action<A_RemovePlayerCargo>("tRemovePlayerCargo", A::Ware, A::Remove),
      }),
      Category("tFaction", O::Nation, {
          Action<LogicActionSetFriend>("tSetRelationFriend", {}, A::Friend),
          Action<LogicActionSetEnemy>("tSetRelationEnemy", {}, A::Enemy),
      }),
      Category("tSideJobs", O::Jobs, {
          Action<A_DisableStationJobs>("tDisableSideJobs", A::Disable),
          Action<A_EnableStationJobs>("tEnableSideJobs", A::Enable),
          Action<A_SetupJobs>("tSetupSideJobs", LogicIcons::Project::Settings),
      }),
      Category("tExpanseModule", O::Expanse, {
          Action<A_EnableAutoExpanse>("tEnableAutoExpanse", A::Enable),
          Action<A_DisableAutoExpanse>("tDisableAutoExpanse", A::Disable),
          Action<A_BlockExpanseStar>("tBlockExpanseStar", Icons::General::Star, A::Remove),
      }),
      Category("tGeneralActions", {}, {
          Action<A_Add_Score>("tAddScore", A::ScoreOver, A::Add),
          Action<A_BeginChapter>("tBeginChapter", O::Chapter, A::Add),
          Action<A_EndChapter>("tEndChapter", O::Chapter, A::Complete),
          Action<A_FinishCampaign>("tFinishCampaign", A::Complete),
      }),
      Action<A_Node_Activate>("tToggleNodeState", O::Node),
      Action<A_SingleConditionPath>("tSingleConditionPath", A::ConnectNode),
  };
}

UI::TreeViewItem::List Conditions() {
  using enum LogicCondition::eCondition;
  // The icons follow the same rules as those of the actions: fleet_destroyed gets O::Fleet and
  // A::Remove, docked_in_fleet its own O::DockingBay and A::Docked. The last two categories have
  // no icon, so timeOver shows A::TimeOver alone. Each value of the enum may stand here once,
  // because it is the key of its entry.
  return {
      Category("tFleet", O::Fleet, {
          Condition(player_at_fleet, "tPlayerAtFleet", A::Location),
          Condition(docked_in_fleet, "tDockedAtFleet", O::DockingBay, A::Docked),
          Condition(docked_in_other_fleet, "tDockedInOther", O::DockingBay, A::Move),
          Condition(fleet_destroyed, "tFleetDestroyed", A::Remove),
          Condition(fleetAlive, "tFleetAlive", A::Complete),
          Condition(fleetHasShip, "tFleetHasShip", A::Question),
          Condition(fleetArrived, "tFleetReachedDest", A::Move, A::Complete),
      }),
      Category("tJumpgate", O::Jumpgate, {
          Condition(jumpgateCompleted, "tIsJumpgateCompleted", A::Complete),
          Condition(jumpgateProgress, "tJumpgateProgress", A::Progress),
          Condition(jumpgateConstructionParts, "tJumpgatePartsAmount", A::Count),
      }),
      Category("tNumbers", {}, {
          Condition(timeOver, "tLETimeOver", A::TimeOver),
          Condition(scoreOver, "tLEScoreOver", A::ScoreOver),
          Condition(reputation, "tPlayerReputation", O::Nation, A::Question),
          Condition(gold, "tPlayerGold", O::Gold, A::Question),
          Condition(playerCargo, "tPlayerCargo", A::Ware),
      }),
      Category("tOther", {}, {
          Condition(playerUndocked, "tPlayerIsUndocked", A::Docked, A::Remove),
          Condition(playerDocked, "tPlayerIsDocked", A::Docked, A::Complete),
          Condition(playerShipCount, "tPlayerShipCount", O::PlayerShip, A::Question),
          Condition(need_reload, "tLENeedReload", A::ReloadAmmo),
          Condition(needRepair, "tLENeedRepair", A::Repair),
          Condition(needRefuel, "tLENeedRefuel", A::Refuel),
      }),
  };
}
// clang-format on

}  // namespace
}  // namespace catalogue

const UI::TreeView& NodeTypeListitem::ActionTree() {
  // Building the list also fills kindOfEntry. As a static it is built once, so the addresses in
  // that map are not replaced by those of a second tree.
  static const UI::TreeView tree(catalogue::Actions());
  return tree;
}

const UI::TreeView& NodeTypeListitem::ConditonTree() {
  static const UI::TreeView tree(catalogue::Conditions());
  return tree;
}

// The condition is asked first, and the action only without one. A node that holds neither gives
// null.
const UI::TreeViewItem* NodeTypeListitem::GetItem(const Node& node) {
  if (const LogicConditionPtr condition = node.logicNode->GetCondition())
    return ConditonTree().Find(AnyEnum(condition->condition));
  const LogicAction* const action = node.logicNode->GetAction().get();
  if (!action) return nullptr;
  // A question shares the entry of the plain dialogue, so both show the same name and icons.
  const bool isQuestion = action->GetKind().Is(A_Dialoque_Question::StaticKind());
  // typeid of the dereferenced pointer gives the class of the object itself and not LogicAction,
  // which matches the key set by Action().
  return ActionTree().Find(std::type_index(isQuestion ? typeid(A_Dialoque) : typeid(*action)));
}

// Null for whatever Action() did not make: categories, conditions and copies of entries.
const LogicKind* NodeTypeListitem::GetActionKind(const UI::TreeViewItem& item) {
  const auto found = catalogue::kindOfEntry.find(&item);
  return found == catalogue::kindOfEntry.end() ? nullptr : found->second;
}

// The first icon is the large one, the second the small one on it; the second is none where one
// icon says enough.
std::pair<AnyEnum, AnyEnum> NodeTypeListitem::GetIcons(const UI::TreeViewItem& item) {
  // Climbs to the topmost entry that has a name, stopping below a nameless root. For A_CreateFleet
  // that is the category "tFleet"; an entry outside the categories stays where it is.
  const UI::TreeViewItem* top = &item;
  while (top->parent && !top->parent->name.empty()) top = top->parent;
  // A second icon means that the entry brings a full pair, and the category is then left out.
  // Otherwise the category gives the large icon and the entry the small one.
  const auto [large, small] = item.icon2.IsNone() ? std::pair(top->icon, item.icon) : std::pair(item.icon, item.icon2);
  // Without a large icon the small one moves up: A_FinishCampaign, whose category has none, shows
  // A::Complete alone.
  if (large.IsNone()) return {small, {}};
  // Keeps an icon from being shown on itself. A_Dialoque stands outside the categories, so both
  // halves are O::Dialog and the second is dropped.
  return {large, small == large ? AnyEnum() : small};
}

}  // namespace game
