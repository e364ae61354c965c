/*
 * Lists the registry's entities of one kind and reports the chosen one by id. Collect copies them
 * into items, which the base's indices refer to, and ItemBuilt compares each entity's creating
 * node with the current node to badge the row and, unless the answer is OK, disable it.
 */
#include "editor/inspectors/lists/LE_LI_LogicList.h"

#include "base/Log.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/LogicNationName.h"
#include "editor/graph/model/PathValidator.h"
#include "editor/graph/windows/LogicEditorValidationInfo.h"
#include "editor/graph/windows/NationRelationWindowRow.h"
#include "editor/inspectors/lists/Pickers.h"
#include "graphics/MeshRenderer.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_LogicList) {}

void LE_LI_LogicList::Show(const EntityKind& type, const std::string& title, FilterList keep, ListOrder order) {
  filter = std::move(keep);
  // Collect runs as an argument, so items is filled before the base builds the first row.
  LE_LI_List::Show(title, Collect(type), order);
}

int LE_LI_LogicList::Collect(const EntityKind& type) {
  items.clear();
  for (const EntityPtr& entity : EntityRegistry::GetItems(type)) items.push_back({entity});
  return int(items.size());
}

void LE_LI_LogicList::ItemBuilt(WindowItem& row, int idx) {
  Data& item = items[size_t(idx)];
  // Entries that the filter leaves out never get here and stay false, which SetActiveItem relies
  // on.
  item.created = true;
  if (const auto* const nation = dynamic_cast<const LogicNationName*>(&*item.identifiable))
    NationRelationWindowRow::BuildEmblem(RoomForSign(row), nation->nation);
  RowList::Write(row, Pickers::NameOf(*item.identifiable));

  const auto* const element = dynamic_cast<const ILogicEntity*>(&*item.identifiable);
  const Ref<LogicEditorNode> creator = element ? element->GetNode() : nullptr;
  const Ref<LogicEditorNode> current = LogicEditorManager::CurrentNode;
  // With no creating node or no current node there is nothing to compare, and the row stays open
  // to choice without a badge.
  if (!creator || !creator->node || !current || !current->node) return;
  using Attribute = PathValidator::Attribute;
  const Attribute attribute = PathValidator::Validate(*current->node, *creator->node);
  Pickers::Badge(*row.meshFilters[0]).Set(attribute);
  if (attribute == Attribute::OK) return;
  // Nothing comes before a node that is not connected.
  DisableItem(row, PathValidator::Has(attribute, Attribute::Disposed) ? "tEditorItemDisposed"
                   : Node::IsRoot(*current->node)                     ? "tNodeExceptionNotConnected"
                                                                      : "tEditorItemMissingContent");
}

void LE_LI_LogicList::ConfirmSelection(int idx) {
  if (size_t(idx) < items.size()) onSelect(items[size_t(idx)].identifiable->GetID());
  // Comes after onSelect, whose handler may have changed what the title is made from.
  if (const Ref<LogicEditorNode> current = LogicEditorManager::CurrentNode) current->UpdateTitle();
}

void LE_LI_LogicList::DeleteSelection(int idx) {
  // Entities are not deleted from here; the request only leaves an error in the log.
  engine::Log::Error(fmt::format("Cannot delete logical listitem {}", idx));
}

void LE_LI_LogicList::SetActiveItem(const ILogicNodeIdentifying& identifying, int indexedId) {
  SetActiveItem(LogicHelper::GetIdentifyingArrayItem(identifying, indexedId));
}

void LE_LI_LogicList::SetActiveItem(const std::string& id) {
  int row = 0;
  for (const Data& item : items) {
    // The base counts built rows: of A, B, C with B filtered out, C is entry 2 but row 1. An id
    // without a row marks nothing.
    if (!item.created) continue;
    if (item.identifiable->GetID() == id) return LE_LI_List::SetActiveItem(row);
    ++row;
  }
}

}  // namespace game
