// Buttons of which one is highlighted.
#pragma once

#include "ui/elements/RadioItem.h"

namespace game::UI {

struct TreeViewItem;

class RadioGroup : public UIElement {
  BEHAVIOUR(RadioGroup, UIElement)

 public:
  void Init();  // once its items are built
  void ItemClicked(RadioItem& item);
  void SetActiveItem(int idx);
  void SetActiveItem(const TreeViewItem& item);
  void RemoveSelection();
  int GetActiveItemIndex() const;
  void DisableItem(int idx, bool disable);
  void OnCreate() override;

  bool enableActiveSelection = true;  // a click highlights the item
  bool selfInit = false;
  Callback<int> itemChanged;

 private:
  void ChangeActiveItem(RadioItem& item, bool fromUI);

  std::vector<Ref<RadioItem>> items;
  Ref<RadioItem> activeItem;
};

}  // namespace game::UI
