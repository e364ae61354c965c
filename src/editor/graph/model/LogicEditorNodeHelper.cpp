#include "editor/graph/model/LogicEditorNodeHelper.h"

#include "core/services/Trl.h"
#include "economy/trade/Ware.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "state/nations/Nations.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using TitleLines = std::vector<std::string>;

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
    default:
      return {};
  }
}

TitleLines NamesOfEntities(const std::vector<EntityPtr>& entities) {
  TitleLines lines;
  for (const EntityPtr& entity : entities) {
    std::string name = entity && !EntityKind::Of<LogicEditorNode>().Has(*entity) ? entity->GetName() : "";
    if (name.empty() || lines.size() == 2) break;
    lines.emplace_back(engine::Trim(name));
  }
  return lines;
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

std::vector<std::string> LogicEditorNodeHelper::GetTitleLines(const LogicEditorNode& node) {
  if (const auto own = node.GetAction<ILogicNodeDisplayName>()) return own->GetDisplayName();
  if (const LogicConditionPtr condition = node.GetCondition()) {
    const TitleLines values = ValuesOfCondition(*condition);
    return values.empty() ? NamesOfEntities(LogicHelper::GetIdentifiable(*node.node)) : values;
  }
  const auto action = node.GetAction<ILogicNodeIdentifying>();
  if (!action) return {};
  if (engine::ParseInt(action->GetIdentifying())) return {action->GetIdentifying()};

  const std::vector<EntityPtr> entities = LogicHelper::GetIdentifiable(*node.node);
  const TitleLines names = NamesOfEntities(entities);
  // The second entry is a number, or the id of something that is gone.
  if (!names.empty() && entities.size() == 2 && !entities[1])
    return {names[0], LogicHelper::GetIdentifyingArrayItem(*action, 1)};
  return names;
}

}  // namespace game
