// A pick list of what the campaign creates: fleets, stations, gates, nations. It answers with the id. What is not sure
// to exist when the current node runs cannot be chosen.
#pragma once

#include "editor/graph/model/EntityRegistry.h"
#include "editor/inspectors/lists/LE_LI_List.h"
#include "logic/runtime/EntityKind.h"

namespace game {

class LE_LI_LogicList : public LE_LI_List {
  BEHAVIOUR(LE_LI_LogicList, LE_LI_List)

 public:
  using FilterList = std::function<bool(const ILogicIdentifiable&)>;  // false: it is left out

  using LevelEditorInspector::Show;
  void Show(const EntityKind& type, const std::string& title, FilterList keep = {},
            ListOrder order = ListOrder::byName);
  virtual void SetActiveItem(const std::string& id);
  void SetActiveItem(const ILogicNodeIdentifying& identifying, int indexedId);  // that part of its reference

  Callback<const std::string&> onSelect;

 protected:
  int Collect(const EntityKind& type);  // the entries; returns their number

 private:
  struct Data {
    EntityPtr identifiable;
    bool created = false;  // it has a row
  };

  void ConfirmSelection(int idx) override;
  void DeleteSelection(int idx) override;
  void ItemBuilt(WindowItem& row, int idx) override;
  bool FilterItems(int idx) const override { return !filter || filter(*items[size_t(idx)].identifiable); }

  FilterList filter;
  std::vector<Data> items;
};

}  // namespace game
