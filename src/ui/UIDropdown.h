// A drop-down whose choices form a tree.
#pragma once

#include "ui/TreeView.h"
#include "ui/UIElement.h"
#include "ui/WindowItem.h"

namespace game::UI {

class UIDropdown : public UIElement {
  BEHAVIOUR(UIDropdown, UIElement)

 public:
  void Build(TreeViewItem::List _items);
  void Toggle(bool) override {}
  void Toggle();
  void Show();
  void Hide();
  void SetActiveItem(TreeViewItem* item);
  void SelectItem(std::string param);
  void SetValue(const std::string& value);  // a translation key
  void SetValue(const TreeValue& value);
  static void DisplayItemIcon(WindowItem& item, AnyEnum icon);
  static void TestClick();  // closes the open one when something else was clicked
  void OnDisable() override;

  Ref<WindowItem> field;
  Ref<WindowItem> itemPrefab;
  Callback<TreeViewItem&> OnSelectItem;

  static inline Ref<UIDropdown> current;

 private:
  void BuildList(TreeViewItem& navItem, const std::string& idxParam);

  TreeView tree;
  TreeViewItem* activeItem = nullptr;
};

}  // namespace game::UI
