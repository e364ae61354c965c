// A pick list with a tab for each class of entities. It opens on the tab that was used last.
#pragma once

#include "editor/inspectors/lists/LE_LI_LogicList.h"

namespace game {

class LE_LI_FilteredLogicList : public LE_LI_LogicList {
  BEHAVIOUR(LE_LI_FilteredLogicList, LE_LI_LogicList)

 public:
  using LevelEditorInspector::Show;
  // Without keys in `tabTitles` the first tab is "All", and the others are named after their class.
  void Show(const std::string& listTitle, std::vector<EntityKind> tabs, std::vector<std::string> tabTitles = {},
            FilterList keep = {}, ListOrder order = ListOrder::byName);
  using LE_LI_LogicList::SetActiveItem;
  void SetActiveItem(const std::string& id) override;  // on every tab
  void NextType() { Turn(1); }
  void PrevType() { Turn(-1); }

 private:
  void FurnishRows(Area area) override;
  void Turn(int by);
  std::string TabName() const;

  ValueRow tmFilter;
  size_t currentFilterIndex = 0;
  std::vector<EntityKind> types;
  std::vector<std::string> titles;
  std::string activeId;
};

}  // namespace game
