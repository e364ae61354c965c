/*
 * Puts a row for changing tabs above the list and fills the list with the kind at
 * currentFilterIndex. Show opens the panel, while Turn only rebuilds the rows of the open one.
 * activeId remembers the marked id, so that Turn can mark it again after the rebuild.
 */
#include "editor/inspectors/lists/LE_LI_FilteredLogicList.h"

#include "core/services/Trl.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/framework/BuildPanel.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_FilteredLogicList) {}

void LE_LI_FilteredLogicList::FurnishRows(Area area) {
  tmFilter = BuildPanel::Cycle(area, "", {this, &Self::PrevType}, {this, &Self::NextType});
  LE_LI_LogicList::FurnishRows(area);
}

void LE_LI_FilteredLogicList::Show(const std::string& listTitle, std::vector<EntityKind> tabs,
                                   std::vector<std::string> tabTitles, FilterList keep, ListOrder order) {
  if (tabs.empty()) return;
  types = std::move(tabs);
  titles = std::move(tabTitles);
  activeId.clear();
  // The index outlives an opening, and the new set of tabs may be shorter.
  if (currentFilterIndex >= types.size()) currentFilterIndex = 0;
  tmFilter.Show(TabName());
  LE_LI_LogicList::Show(types[currentFilterIndex], listTitle, std::move(keep), order);
}

void LE_LI_FilteredLogicList::SetActiveItem(const std::string& id) {
  activeId = id;
  LE_LI_LogicList::SetActiveItem(id);
}

// Only the rows change: whoever opened the list still comes back when it closes.
void LE_LI_FilteredLogicList::Turn(int by) {
  const int count = int(types.size());
  if (count == 0) return;
  // Adding count first keeps the sum from going negative: with 3 tabs, a step of -1 from tab 0
  // gives (0 + 3 - 1) % 3 = 2.
  currentFilterIndex = size_t((int(currentFilterIndex) + count + by) % count);
  tmFilter.Show(TabName());
  Build(Collect(types[currentFilterIndex]));
  LE_LI_LogicList::SetActiveItem(activeId);
}

std::string LE_LI_FilteredLogicList::TabName() const {
  if (currentFilterIndex < titles.size()) return Trl::Get(titles[currentFilterIndex]);
  return currentFilterIndex == 0 ? Trl::Get("tAll") : LogicHelper::GetUnitName(types[currentFilterIndex]);
}

}  // namespace game
