// A pick list of texts. It answers with the index of the text, however the rows are sorted and filtered.
#pragma once

#include "editor/inspectors/lists/LE_LI_List.h"

namespace game {

class LE_LI_CustomList : public LE_LI_List {
  BEHAVIOUR(LE_LI_CustomList, LE_LI_List)

 public:
  using FilterList = std::function<bool(int idx)>;                                // false: it is left out
  using FilterDisabledList = std::function<bool(int idx, std::string& message)>;  // false: it is shown disabled

  using LevelEditorInspector::Show;
  void Show(std::vector<std::string> entries, const std::string& title, FilterList keep = {},
            ListOrder order = ListOrder::asGiven, FilterDisabledList allow = {});
  void SetSecondText(std::vector<std::string> text) { secondText = std::move(text); }  // for the next Show only

  Callback<int> onSelect, onDelete;

 private:
  void ConfirmSelection(int idx) override { onSelect(idx); }
  void DeleteSelection(int idx) override { onDelete(idx); }
  void ItemBuilt(WindowItem& row, int idx) override;
  bool FilterItems(int idx) const override { return !filter || filter(idx); }

  FilterList filter;
  FilterDisabledList filterDisabledItems;
  std::vector<std::string> names, secondText;
};

}  // namespace game
