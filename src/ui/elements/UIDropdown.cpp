/*
 * Builds a list of rows for each branch of the tree and switches between these lists. BuildList
 * gives each row its index path; SelectItem gets such a path back and either opens the branch or,
 * for a leaf, shows its name, hides the list and calls OnSelectItem. activeItem is the node whose
 * list is open, null when closed. The static current is the open drop-down, so that opening one
 * closes another.
 */
#include "ui/elements/UIDropdown.h"

#include "core/services/Trl.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"
#include "ui/common/IconAtlas.h"
#include "ui/common/MUI_Input.h"
#include "ui/windows/Window.h"

namespace game::UI {
namespace {

std::string NameOf(const TreeValue& value) {
  if (const AnyEnum* const number = std::get_if<AnyEnum>(&value)) return number->Name();
  const std::type_index* const type = std::get_if<std::type_index>(&value);
  return type ? type->name() : "";
}

AnyEnum IconOf(const TreeViewItem& item) {
  return item.icon.IsNone() ? item.icon2 : item.icon;
}

// Kept, since only copies of it are equal to it.
const Callback<>& OutsideClick() {
  static const Callback<> test(&UIDropdown::TestClick);
  return test;
}

}  // namespace

BEHAVIOUR_TABLE(UIDropdown) {
  table.Fields<&UIDropdown::field, &UIDropdown::itemPrefab>();
  table.Operation<static_cast<void (UIDropdown::*)()>(&UIDropdown::Toggle)>("Toggle");
  table.Operation<&UIDropdown::SelectItem>("SelectItem");
}

void UIDropdown::Build(TreeViewItem::List _items) {
  // Must come before the tree is replaced, since activeItem points into it.
  Hide();
  // Runs from the back, so that a removal does not shift the children still to be visited.
  for (int i = Object().ChildCount() - 1; i >= 0; --i)
    if (Object().Child(i)->GetName() == "Holder") SceneObject::DestroyNow(Object().Child(i));
  tree.SetRootItems(std::move(_items));
  if (!itemPrefab) return;
  BuildList(*tree.root, "");
  itemPrefab->Object().SetActive(false);
}

void UIDropdown::BuildList(TreeViewItem& navItem, const std::string& idxParam) {
  SceneObject& holder = Window::CreateHolder(Object(), false);
  navItem.holder = holder;
  const SceneObject* const sample = itemPrefab->objects.empty() ? nullptr : itemPrefab->objects.front().Get();
  // Rows are as high as the prefab's first object, or 1 if it has none.
  const float rowHeight = sample ? sample->Place().LocalScale().y : 1;
  const WindowItemBuilt fill = [&](int index, Component& row) {
    TreeViewItem& item = *navItem.items[size_t(index)];
    // The path grows by one index per level: row 5 in the list of row 2 gets "2|5", the form
    // TreeView::GetItem reads.
    const std::string path = idxParam + std::to_string(index);
    FillRow(static_cast<WindowItem&>(row), item, path);
    if (item.IsBranch()) BuildList(item, path + "|");
  };
  Window::BuildListGrid(int(navItem.items.size()), 1, 0, rowHeight, GridAlignment::Side, holder, itemPrefab->Object(),
                        *itemPrefab, {}, fill);
  parts::Navigable(holder);  // an open list keeps the pad to itself
  game::Build::BackKey(Area(holder, {}), {this, &UIDropdown::Hide});
}

void UIDropdown::FillRow(WindowItem& row, const TreeViewItem& item, const std::string& path) {
  SetText(row, item.name);
  DisplayItemIcon(row, IconOf(item));
  auto* const sender =
      row.objects.empty() || !row.objects.front() ? nullptr : row.objects.front()->Get<MUI_click_CallFunction_String>();
  if (sender) sender->SetParam(path);
}

void UIDropdown::SetText(WindowItem& item, const std::string& key) {
  if (item.textMeshes.empty() || !item.textMeshes.front()) return;
  Text3D& text = *item.textMeshes.front();
  text.text = Trl::Get(key);
  text.Object().Send(UiMessage::Calculate);
}

void UIDropdown::Toggle() {
  activeItem ? Hide() : Show();
}

void UIDropdown::Show() {
  // Done before current is set below, because the other one's Hide clears current.
  if (current && current != this) current->Hide();
  // Removing first keeps a single entry when Show runs twice.
  MUI_Input::beforeClick.Remove(OutsideClick());
  MUI_Input::beforeClick.Add(OutsideClick());
  current = this;
  SetActiveItem(tree.root.get());
}

void UIDropdown::Hide() {
  // When another drop-down is the open one, its outside-click test and current must stay.
  if (current == this) {
    MUI_Input::beforeClick.Remove(OutsideClick());
    current = nullptr;
  }
  SetActiveItem(nullptr);
}

void UIDropdown::TestClick() {
  if (current && MUI_Input::IsPressValid() && !MUI_Input::IsWithinObject(&current->Object())) current->Hide();
}

void UIDropdown::SetActiveItem(TreeViewItem* item) {
  // The old list is closed first, so stepping into a branch replaces its parent's list.
  if (activeItem && activeItem->holder) activeItem->holder->SetActive(false);
  activeItem = item;
  if (item && item->holder) item->holder->SetActive(true);
}

void UIDropdown::SelectItem(std::string param) {
  TreeViewItem* const item = tree.GetItem(param);
  if (!item) return;
  if (item->IsBranch()) return SetActiveItem(item);
  SetValue(item->name);
  // Closed before the callback, so the handler finds the new text shown and no list open.
  Hide();
  OnSelectItem(*item);
}

void UIDropdown::SetValue(const std::string& value) {
  if (!field) return;
  SetText(*field, value);
  // A bare text brings no icon, so the old one is cleared; the TreeValue overload sets its own
  // after this call.
  DisplayItemIcon(*field, {});
}

void UIDropdown::SetValue(const TreeValue& value) {
  if (std::holds_alternative<std::monostate>(value)) return SetValue(std::string());
  const TreeViewItem* node = tree.Find(value);
  // An unknown value is logged and leaves the field as it was.
  if (!node) {
    engine::Log::Error(fmt::format("Cannot find item {} in dropdown {}", NameOf(value), Object().GetName()));
    return;
  }
  SetValue(node->name);
  if (!field) return;
  // An item with only icon2 shows that one. Others climb to the topmost named ancestor and show
  // its icon; the climb stops below the root, whose name is empty.
  if (!node->icon.IsNone() || node->icon2.IsNone())
    while (node->parent && !node->parent->name.empty()) node = node->parent;  // its category
  DisplayItemIcon(*field, IconOf(*node));
}

// The text makes room for the icon.
void UIDropdown::DisplayItemIcon(WindowItem& item, AnyEnum icon) {
  MeshRenderer* const picture = item.meshFilters.empty() ? nullptr : item.meshFilters.front().Get();
  if (!picture) return;
  picture->Object().SetActive(!icon.IsNone());
  if (!icon.IsNone()) picture->mesh = IconAtlas::GetMesh(icon);
  // Half the picture's width: at a scale of 0.4 the text moves to 0.2, and without an icon back to
  // 0.
  const float taken = icon.IsNone() ? 0 : picture->Place().LocalScale().x / 2;
  if (!item.textMeshes.empty() && item.textMeshes.front())
    item.textMeshes.front()->Place().SetLocalPosition({taken, 0, 0});
}

}  // namespace game::UI
