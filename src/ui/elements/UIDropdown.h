// A drop-down whose choices form a tree.
#pragma once

#include "ui/elements/TreeView.h"
#include "ui/elements/UIElement.h"
#include "ui/windows/WindowItem.h"

namespace game::UI {

class UIDropdown : public UIElement {
  BEHAVIOUR(UIDropdown, UIElement)

 public:
  void Build(TreeViewItem::List _items);
  using UIElement::Toggle;
  void Toggle();
  void Show();
  void Hide();
  void SetActiveItem(TreeViewItem* item);   // shows the list of its children
  void SelectItem(std::string param);       // a row, by the indexes that lead to it
  void SetValue(const std::string& value);  // a translation key
  void SetValue(const TreeValue& value);
  static void DisplayItemIcon(WindowItem& item, AnyEnum icon);
  static void TestClick();  // closes the open one when something else was clicked
  void OnDisable() override { Hide(); }

  Ref<WindowItem> field;       // shows what was chosen
  Ref<WindowItem> itemPrefab;  // its first object bears the sender that calls SelectItem
  Callback<TreeViewItem&> OnSelectItem;

  static inline Ref<UIDropdown> current;

 private:
  void BuildList(TreeViewItem& navItem, const std::string& idxParam);
  void FillRow(WindowItem& row, const TreeViewItem& item, const std::string& path);
  static void SetText(WindowItem& item, const std::string& key);

  TreeView tree;
  TreeViewItem* activeItem = nullptr;  // of the tree
};

}  // namespace game::UI
