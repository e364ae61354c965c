/*
 * Links a tree of items and finds them by value or by path. SetRootItems moves the list under the
 * root, and Rebuild sets the parent and next pointers all the way down.
 */
#include "ui/elements/TreeView.h"

#include <charconv>

namespace game::UI {

void TreeView::SetRootItems(TreeViewItem::List items) {
  root->items = std::move(items);
  Rebuild(*root);
}

void TreeView::Rebuild(TreeViewItem& root) {
  for (size_t i = 0; i < root.items.size(); ++i) {
    TreeViewItem& child = *root.items[i];
    child.parent = &root;
    if (i + 1 < root.items.size()) child.next = root.items[i + 1].get();
    Rebuild(child);
  }
}

namespace {

TreeViewItem* FindBelow(TreeViewItem& item, const TreeValue& value) {
  if (item.item == value) return &item;
  for (const auto& child : item.items)
    if (TreeViewItem* const found = FindBelow(*child, value)) return found;
  return nullptr;
}

}  // namespace

TreeViewItem* TreeView::Find(const TreeValue& value) const {
  // The root holds monostate itself, so a search for it would return the root.
  return std::holds_alternative<std::monostate>(value) ? nullptr : FindBelow(*root, value);
}

TreeViewItem* TreeView::GetItem(std::string_view param) const {
  TreeViewItem* item = root.get();
  const char* const end = param.data() + param.size();
  // from_chars stops at the separator and the loop steps over it: "2|5" takes the root's item 2,
  // then item 5 of that one. An empty path gives the root.
  for (const char* place = param.data(); place < end; ++place) {
    size_t index = 0;
    const auto [next, error] = std::from_chars(place, end, index);
    if (error != std::errc()) return nullptr;
    place = next;
    if (item->items.empty()) continue;  // a leaf stays the chosen one
    if (index >= item->items.size()) return nullptr;
    item = item->items[index].get();
  }
  return item;
}

}  // namespace game::UI
