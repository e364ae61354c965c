// Choices in a tree: branches open lists, leaves carry a value, which is an enum value or a class.
#pragma once

#include <typeindex>
#include <variant>

#include "ui/common/Common.h"

namespace game::UI {

using TreeValue = std::variant<std::monostate, AnyEnum, std::type_index>;

struct TreeViewItem {
  using List = std::vector<std::shared_ptr<TreeViewItem>>;

  TreeViewItem() = default;
  TreeViewItem(std::string name, AnyEnum icon, List items)
      : items(std::move(items)), name(std::move(name)), icon(icon) {}
  TreeViewItem(std::string name, AnyEnum icon, TreeValue item) : name(std::move(name)), icon(icon), item(item) {}
  TreeViewItem(std::string name, AnyEnum icon, AnyEnum icon2, TreeValue item)
      : name(std::move(name)), icon(icon), icon2(icon2), item(item) {}

  bool IsBranch() const { return !items.empty(); }

  List items;
  TreeViewItem* parent = nullptr;  // lives as long as its children: they belong to it
  TreeViewItem* next = nullptr;    // the sibling behind this one
  std::string name;                // translation key
  Ref<SceneObject> holder;         // of the list built for its children
  AnyEnum icon, icon2;
  TreeValue item;
};

class TreeView {
 public:
  TreeView() = default;
  explicit TreeView(TreeViewItem::List items) { SetRootItems(std::move(items)); }

  void SetRootItems(TreeViewItem::List items);
  static void Rebuild(TreeViewItem& root);
  TreeViewItem* Find(const TreeValue& value) const;
  TreeViewItem* GetItem(std::string_view param) const;  // by the indexes that lead to it: "2|5"

  std::shared_ptr<TreeViewItem> root = std::make_shared<TreeViewItem>();
};

}  // namespace game::UI
