/*
 * Keeps track of the active item and reports clicks by index. A clicked item calls ItemClicked,
 * which moves the highlight through ChangeActiveItem and then calls itemChanged; SetActiveItem
 * moves it without that callback. Init must run before items can be chosen by index.
 */
#include "ui/elements/RadioGroup.h"

#include "ui/elements/TreeView.h"

namespace game::UI {

BEHAVIOUR_TABLE(RadioGroup) {
  table.Fields<&RadioGroup::enableActiveSelection, &RadioGroup::selfInit>();
}

void RadioGroup::OnCreate() {
  if (selfInit) Init();
}

void RadioGroup::Init() {
  items.clear();
  for (RadioItem* item : Object().GetAllBelow<RadioItem>(engine::Search::all)) {
    items.push_back(item);
    item->RegisterGroup(*this);
  }
}

void RadioGroup::ItemClicked(RadioItem& item) {
  ChangeActiveItem(item, true);
  itemChanged(GetActiveItemIndex());
}

void RadioGroup::ChangeActiveItem(RadioItem& item, bool fromUI) {
  // The same item clicked again is not reset first.
  if (activeItem && activeItem != &item) activeItem->SetItemState(false);
  activeItem = item;
  // With enableActiveSelection off, a clicked item becomes active without being highlighted; a
  // choice made by code is still shown.
  if (enableActiveSelection || !fromUI) item.SetItemState(true);
}

void RadioGroup::SetActiveItem(int idx) {
  if (idx >= 0 && idx < int(items.size()) && items[size_t(idx)]) ChangeActiveItem(*items[size_t(idx)], false);
}

void RadioGroup::SetActiveItem(const TreeViewItem& item) {
  if (!item.parent) return;
  const auto& siblings = item.parent->items;
  const auto place = std::ranges::find(siblings, &item, &std::shared_ptr<TreeViewItem>::get);
  // The place among the siblings serves as the index, so items must stand in the same order.
  if (place != siblings.end()) SetActiveItem(int(place - siblings.begin()));
}

void RadioGroup::RemoveSelection() {
  if (activeItem) activeItem->SetItemState(false);
  activeItem = nullptr;
}

int RadioGroup::GetActiveItemIndex() const {
  if (!activeItem) return -1;
  const auto place = std::ranges::find(items, activeItem);
  return place == items.end() ? -1 : int(place - items.begin());
}

void RadioGroup::DisableItem(int idx, bool disable) {
  if (idx >= 0 && idx < int(items.size()) && items[size_t(idx)]) items[size_t(idx)]->Toggle(!disable);
}

}  // namespace game::UI
