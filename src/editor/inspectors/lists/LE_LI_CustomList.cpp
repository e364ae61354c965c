/*
 * Show stores the texts and both filters first, because the base builds the rows within its own
 * Show and calls back with indices into them.
 */
#include "editor/inspectors/lists/LE_LI_CustomList.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_CustomList) {}

void LE_LI_CustomList::Show(std::vector<std::string> entries, const std::string& title, FilterList keep,
                            ListOrder order, FilterDisabledList allow) {
  names = std::move(entries);
  filter = std::move(keep);
  filterDisabledItems = std::move(allow);
  LE_LI_List::Show(title, int(names.size()), order);
  // The rows have read these by now; cleared, they cannot turn up in the next list.
  secondText.clear();
}

void LE_LI_CustomList::ItemBuilt(WindowItem& row, int idx) {
  const size_t entry = size_t(idx);
  RowList::Write(row, names[entry], entry < secondText.size() ? secondText[entry] : "");
  std::string message;
  if (filterDisabledItems && !filterDisabledItems(idx, message)) DisableItem(row, message);
}

}  // namespace game
