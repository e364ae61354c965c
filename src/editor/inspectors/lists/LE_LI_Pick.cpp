/*
 * Opens a list panel of the scene for a node and routes the choice to SetID, which writes the id
 * into the node and updates the registry. The shorter Show overloads work out title, kinds and
 * filter and pass them to the first one.
 */
#include "editor/inspectors/lists/LE_LI_Pick.h"

#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/lists/LE_LI_FilteredLogicList.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_Pick) {}

LE_LI_LogicList* LE_LI_Pick::Show(LogicEditorNode& edited, const std::string& title, const EntityKind& type,
                                  const std::vector<EntityKind>& groupTypes, const FilterList& filter) {
  // SetID needs it later, when a row is tapped.
  node = edited;
  const auto identifying = LogicHelper::GetIdentifying(edited);
  auto* const tabs = Find<LE_LI_FilteredLogicList>();
  LE_LI_LogicList* const list = groupTypes.empty() ? Find<LE_LI_LogicList>() : tabs;
  // Null tells the caller that no list was opened.
  if (!identifying || !list) return nullptr;
  // The tabbed Show is an overload of its own and not virtual, so it is called through tabs. In
  // that branch list and tabs are the same pointer, already checked for null.
  groupTypes.empty() ? list->Show(type, title, filter) : tabs->Show(title, groupTypes, {}, filter);
  // Show hides the help button and rebuilds the rows without a mark, so both are set after it.
  list->ShowHelp(edited.icon);
  list->onSelect = {this, &LE_LI_Pick::SetID};
  list->SetActiveItem(*identifying, 0);
  return list;
}

LE_LI_LogicList* LE_LI_Pick::Show(LogicEditorNode& edited, const EntityKind& type,
                                  const std::vector<EntityKind>& groupTypes, const FilterList& filter) {
  return Show(edited, edited.GetName(), type, groupTypes, filter);
}

LE_LI_LogicList* LE_LI_Pick::Show(LogicEditorNode& edited, const ILogicNodePicker& picker) {
  const auto* const groups = dynamic_cast<const ILogicNodeGroupPicker*>(&picker);
  const std::string title = picker.GetTitle();
  return Show(edited, title.empty() ? edited.GetName() : title, picker.GetPickType(),
              groups ? groups->GetGroupTypes() : std::vector<EntityKind>(), picker.GetFilterPickList());
}

void LE_LI_Pick::SetID(const std::string& id) {
  const auto identifying = node ? LogicHelper::GetIdentifying(*node) : nullptr;
  if (!identifying) return;
  identifying->SetIdentifying(id);
  EntityRegistry::UpdateIdentifiable(*node, false);
}

}  // namespace game
