/*
 * Finds the words for a node: a title and a description by its kind, and up to two short lines
 * about what it holds. The kind's texts are translations looked up by its entry in the list of
 * node types. The lines come from the element itself, from a condition's values, or from the names
 * of the entities it refers to. Nothing is stored here, so a node shows a renamed entity only
 * after its title is updated again.
 */
#include "editor/graph/model/LogicEditorNodeHelper.h"

#include "core/services/Trl.h"
#include "economy/trade/Ware.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "logic/actions/trade/AddGroupShop.h"
#include "logic/files/NationReference.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "state/nations/Nations.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using TitleLines = std::vector<std::string>;

// The ending selects the text: none for the title, "_D" for the description. The result is empty
// for a node without a model and for a kind that has no entry.
std::string TextOfKind(const LogicEditorNode& node, const char* ending) {
  const UI::TreeViewItem* const item = node.node ? NodeTypeListitem::GetItem(*node.node) : nullptr;
  return item ? Trl::Get(item->name + ending) : "";
}

// None for a condition that only names an entity, or nothing.
TitleLines ValuesOfCondition(const LogicCondition& c) {
  using enum LogicCondition::eCondition;
  const auto compared = [&c](int value) { return c.GetComparerChar() + engine::ToText(value); };
  switch (c.condition) {
    case timeOver:
    case scoreOver:
      return {c.id};
    case gold:
    case playerShipCount:
      return {c.GetComparerChar() + c.id};
    case reputation: {
      // The num value means that no nation is chosen. The first line is then blank, but the list
      // is not empty, so the comparison still appears on the second line.
      const auto [nation, value] = c.GetData<eNation, int>(false);
      return {nation == eNation::num ? "" : Nations::GetName(nation), compared(value)};
    }
    case fleetHasShip: {
      const auto [fleet, ship] = c.GetData<std::string, eShip>(false);
      return {EntityRegistry::GetNameOf(fleet), ship == eShip::num ? "" : ShipsManager::GetShipName(ship)};
    }
    case jumpgateProgress:
    case jumpgateConstructionParts: {
      const auto [gate, value] = c.GetData<std::string, int>(false);
      return {EntityRegistry::GetNameOf(gate), compared(value)};
    }
    case playerCargo: {
      const auto [ware, amount] = c.GetData<eWare, int>(false);
      return {ware == eWare::num ? "" : Ware::GetWareName(ware), compared(amount)};
    }
    case fleet_destroyed:
    case player_at_fleet:
    case docked_in_fleet:
    case docked_in_other_fleet:
    case need_reload:
    case jumpgateCompleted:
    case playerUndocked:
    case playerDocked:
    case fleetAlive:
    case fleetArrived:
    case needRepair:
    case needRefuel:
    case num:
      break;
  }
  // An empty list makes GetTitleLines look for names of entities instead.
  return {};
}

// The colours of a dialogue would take all of a title's room.
std::string WithoutColourTags(std::string text) {
  // The search goes on from where a tag was cut out, so tags that follow directly are found too.
  // "<color=red>Hi</color>" loses its first 11 characters, then the closing tag, and "Hi" is left.
  // A tag without its ">" stays.
  for (const char* const tag : {"<color=", "</color"}) {
    for (size_t start = 0; (start = text.find(tag, start)) != std::string::npos;) {
      const size_t end = text.find('>', start);
      if (end == std::string::npos) break;
      text.erase(start, end + 1 - start);
    }
  }
  return text;
}

// A node is an entity as well, but its name is only that of its kind, so it gives no title.
std::string TitleOfEntity(const EntityPtr& entity) {
  if (!entity || EntityKind::Of<LogicEditorNode>().Has(*entity)) return "";
  return std::string(engine::Trim(WithoutColourTags(entity->GetName())));
}

// The second entry is shown as it stands when it is a number, or the id of something that is gone.
TitleLines NamesInReference(const ILogicNodeIdentifying& element) {
  const std::string first = TitleOfEntity(EntityRegistry::GetItem(LogicHelper::GetIdentifyingArrayItem(element, 0)));
  // Without a name for the first entry, the second is not shown either.
  if (first.empty()) return {};
  const std::string second = LogicHelper::GetIdentifyingArrayItem(element, 1);
  if (second == FieldText(NationReference(eNation::num))) return {first};  // none is chosen yet
  // Numbers are not looked up, so an amount is never mistaken for the id of an entity.
  const EntityPtr entity = engine::ParseInt(second) ? nullptr : EntityRegistry::GetItem(second);
  return {first, entity ? TitleOfEntity(entity) : second};
}

// The first ship by name, and how many more there are.
TitleLines ShipsGiven(const PlayerAddGroupShip& gift) {
  if (gift.items.empty()) return {};
  const std::string name = ShipsManager::GetShipName(eShip(int(gift.items.front().ship)));
  // For a name without a line break, find gives npos, and adding 1 wraps to 0, so the whole name
  // is kept.
  const std::string first = name.substr(name.find('\n') + 1);  // without the line of its class
  // With three ships the second line is "+2"; with one it is empty.
  return {first, gift.items.size() > 1 ? fmt::format("+{}", gift.items.size() - 1) : ""};
}

}  // namespace

std::string LogicEditorNodeHelper::GetNodeTitle(const LogicEditorNode& node) {
  const std::string title = TextOfKind(node, "");
  const LogicActionPtr action = node.GetAction();
  return title.empty() && action ? action->GetKind().name : title;  // files may hold kinds that are not offered
}
std::string LogicEditorNodeHelper::GetNodeTitle(const ILogicEntity& element) {
  const Ref<LogicEditorNode> node = element.GetNode();
  return node ? GetNodeTitle(*node) : "";
}
std::string LogicEditorNodeHelper::GetNodeDescription(const LogicEditorNode& node) {
  return TextOfKind(node, "_D");
}

// The first match wins. An element's own display name goes before everything else, and an action
// that is itself an entity shows its own name rather than those it refers to.
std::vector<std::string> LogicEditorNodeHelper::GetTitleLines(const LogicEditorNode& node) {
  if (const auto own = node.GetAction<ILogicNodeDisplayName>()) return own->GetDisplayName();
  if (const LogicConditionPtr condition = node.GetCondition()) {
    const TitleLines values = ValuesOfCondition(*condition);
    return values.empty() ? NamesInReference(*condition) : values;
  }
  if (const EntityPtr own = node.GetAction<ILogicIdentifiable>()) return {TitleOfEntity(own)};
  if (const auto gift = node.GetAction<PlayerAddGroupShip>()) return ShipsGiven(*gift);
  const auto action = node.GetAction<ILogicNodeIdentifying>();
  if (!action) return {};
  // A plain number is shown as it stands, without a search for an entity.
  if (engine::ParseInt(action->GetIdentifying())) return {action->GetIdentifying()};
  return NamesInReference(*action);
}

}  // namespace game
