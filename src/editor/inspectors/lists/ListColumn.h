// A column of a panel in which a list stays open, with what is chosen above it.
#pragma once

#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/lists/LE_LI_FilteredLogicList.h"
#include "editor/inspectors/lists/Pickers.h"

namespace game {

template <class List>
struct ListColumn {
  void Furnish(Area area, const std::string& caption, const Pickers::Chosen& chosen) {
    value = BuildPanel::Value(area, caption);
    Build::Rule(area.Top(0));
    list = LE_LI_List::Embed<List>(area);
    list->onSelect = chosen;
  }
  void ShowEntity(const std::string& id, const std::string& unset) const {
    Pickers::ShowEntity(value, id, unset);
    list->SetActiveItem(id);
  }
  void ShowNation(eNation nation, const std::string& unset) const {
    Pickers::ShowNation(value, nation, unset);
    list->SetActiveItem(Pickers::IdOf(nation));
  }

  ValueRow value;
  Ref<List> list;
};

using PlainColumn = ListColumn<LE_LI_LogicList>;
using TabbedColumn = ListColumn<LE_LI_FilteredLogicList>;

}  // namespace game
