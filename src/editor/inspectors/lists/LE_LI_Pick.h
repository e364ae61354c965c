// For the nodes that only refer to one entity. It is never seen: it opens a list, and writes the choice into the node.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/LE_LI_LogicList.h"

namespace game {

class ILogicNodePicker;

class LE_LI_Pick : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_Pick, LogicEditorInspector)

 public:
  using FilterList = LE_LI_LogicList::FilterList;

  void Furnish(const Area&) {}
  // They return the list. With `groupTypes` it has a tab for each, and `type` does not count.
  using LogicEditorInspector::Show;
  LE_LI_LogicList* Show(LogicEditorNode& edited, const std::string& title, const EntityKind& type,
                        const std::vector<EntityKind>& groupTypes, const FilterList& filter);
  LE_LI_LogicList* Show(LogicEditorNode& edited, const EntityKind& type, const std::vector<EntityKind>& groupTypes = {},
                        const FilterList& filter = {});
  LE_LI_LogicList* Show(LogicEditorNode& edited, const ILogicNodePicker& picker);

  void SetID(const std::string& id);
};

}  // namespace game
