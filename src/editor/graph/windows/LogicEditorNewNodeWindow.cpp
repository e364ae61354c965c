/*
 * Lets an author pick a kind of action or condition from a tree, and puts a new node of that kind
 * into the graph. The left column holds two pages in the same place, for the root of the tree and
 * for an opened category; the right one describes the chosen entry. Show fills the first page,
 * SelectItem opens a category or chooses a leaf, Back goes up and Add makes the node. nodeType
 * says which tree is in use, activeItem whose entries are listed, and selectedItem what Add will
 * take.
 */
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"

#include "core/services/Trl.h"
#include "editor/EditorControls.h"
#include "editor/graph/model/DefaultConditionSettings.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "graphics/Atlas.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/IconAtlas.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNewNodeWindow) {
  table.Operation<&LogicEditorNewNodeWindow::ShowAction>("ShowAction");
  table.Operation<&LogicEditorNewNodeWindow::ShowCondition>("ShowCondition");
}

void LogicEditorNewNodeWindow::Furnish(const Area& room) {
  const Theme::Sizes& sizes = Theme::Get().sizes;
  const std::vector<Area> columns = BuildPanel::Columns(BuildPanel::Frame(room, *this, head, {.columns = 2}));
  FurnishLevel(top, Area(Build::Spot(columns[0], "Categories"), columns[0].Size()));

  // Lies over the first page; SetActiveItem shows one of the two at a time.
  Area category(Build::Spot(columns[0], "Category"), columns[0].Size());
  // Taken off before FurnishLevel, which gives the rest of the column to the list.
  const Area backField = category.Top(sizes.row);
  SceneObject& back = Build::Button(backField, {}, {this, &LogicEditorNewNodeWindow::Back}).Object();
  back.SetName("tUI_Back");
  Area onBack = Area(back, backField.Size()).Inside({0.3f, 0.04f});
  Build::Icon(onBack.Left(sizes.rowIcon + 0.06f, 0.24f), "window/back", Tone::accent);
  backFieldTitle = Build::Label(onBack, "", {Letters::row, Tone::text, true});
  FurnishLevel(inner, category);

  Area about = columns[1];
  // The button takes its strip first, so that the frame of the description ends above it.
  btnAdd =
      Build::MainButton(about.Bottom(sizes.button), {"tUI_Add", "window/plus"}, {this, &LogicEditorNewNodeWindow::Add});
  Build::Frame(about, FrameKind::row);
  about = about.Inside(0.26f);
  const Area sign = about.Top(1.1f).Middle(Vec2(1.0f));
  largeIcon = Build::Icon(sign, "window/plus");
  smallIcon = Build::Icon(sign.At({1, -1}, Vec2(0.46f)).Moved({0.5f, 0}), "window/plus", Tone::accent);
  nameTm = Build::Label(about.Top(sizes.row), "", {Letters::row, Tone::text, true, Build::kMiddle});
  descTm = Build::Paragraph(about, "", {Letters::label, Tone::second});
}

void LogicEditorNewNodeWindow::FurnishLevel(Level& level, const Area& area) {
  level = {area.Object(), Build::ScrollList(area).view, {}};
}

const UI::TreeView& LogicEditorNewNodeWindow::Tree() const {
  return nodeType == Node::Type::Action ? NodeTypeListitem::ActionTree() : NodeTypeListitem::ConditonTree();
}

void LogicEditorNewNodeWindow::Show(Node::Type type) {
  HideOther(this);
  Show();
  // Must come before the calls of Tree below, which choose by it.
  nodeType = type;
  const bool isAction = type == Node::Type::Action;
  head.Show(Trl::Get(isAction ? "tUI_Action" : "tUI_Condition"));
  if (const auto* const icons = engine::Atlas::Find("icons"))
    head.icon->mesh = icons->GetMesh(isAction ? "editor/action" : "editor/condition");
  // The rows come first, because SetActiveItem goes on to mark them by their place among the
  // entries.
  BuildList(*Tree().root, "");
  SetActiveItem(*Tree().root);
}

// Gives each row the path of its entry, which is the prefix and a number counted from 0. The root
// has an empty prefix, so its third row gets "2"; SelectItem adds a bar when it opens that one,
// and the first row inside gets "2|0".
void LogicEditorNewNodeWindow::BuildList(const UI::TreeViewItem& navItem, const std::string& idxParam) {
  Level& level = LevelOf(navItem);
  level.rows.clear();
  Area content = EditorControls::Refill(*level.scroll);
  for (const auto& item : navItem.items) {
    const Area place = content.Top(Theme::Get().sizes.row);
    // The number of rows so far is also the index in navItem.items, as each entry adds one row.
    const Press select(this, &LogicEditorNewNodeWindow::SelectItem, idxParam + engine::ToText(int(level.rows.size())));
    WindowItem& row = Build::Row(place, {"", "window/list"}, select);
    row.Object().SetName(item->name);
    BuildPanel::Write(*row.textMeshes[0], Trl::Get(item->name));
    DisplayItemIcon(row, item->icon.IsNone() ? item->icon2 : item->icon);
    if (item->IsBranch())
      Build::Icon(Area(row.Object(), place.Size()).Inside(0.12f).Right(0.3f), "window/next", Tone::accent);
    level.rows.emplace_back(row);
  }
  level.scroll->ResetPosition();
}

void LogicEditorNewNodeWindow::DisplayItemIcon(WindowItem& row, AnyEnum icon) {
  if (!icon.IsNone()) row.meshFilters[0]->mesh = IconAtlas::GetMesh(icon);  // the others keep the sign of a list
}

// An item without a parent is the root and belongs to the first page. The choice is dropped in
// either case, so Add stays disabled until a leaf is chosen.
void LogicEditorNewNodeWindow::SetActiveItem(const UI::TreeViewItem& item) {
  activeItem = &item;
  top.page->SetActive(!item.parent);
  inner.page->SetActive(item.parent != nullptr);
  if (item.parent) BuildPanel::Write(*backFieldTitle, Trl::Get(item.name));
  ShowItemDescription(nullptr);
}

// Null means that nothing is chosen: the text is then a general one and Add is disabled.
// activeItem has to be set and its rows built before, since rows and entries are read with the
// same index.
void LogicEditorNewNodeWindow::ShowItemDescription(const UI::TreeViewItem* item) {
  selectedItem = item;
  Level& level = LevelOf(*activeItem);
  for (size_t i = 0; i < level.rows.size(); ++i) Build::Mark(*level.rows[i], activeItem->items[i].get() == item);
  level.scroll->ContentsChanged();

  const auto [large, small] = item ? NodeTypeListitem::GetIcons(*item) : std::pair<AnyEnum, AnyEnum>();
  largeIcon->mesh = IconAtlas::GetMesh(large);
  smallIcon->mesh = IconAtlas::GetMesh(small);
  BuildPanel::Write(*nameTm, Trl::Get(item ? item->name : "tUI_ChooseKind"));
  BuildPanel::Write(*descTm, Trl::Get(item                             ? item->name + "_D"
                                      : nodeType == Node::Type::Action ? "tUI_ActionInfo"
                                                                       : "tUI_ConditionInfo"));
  btnAdd->SetEnabled(item != nullptr);
}

// A path that is not found, or whose entry does not lie directly under the open item, is ignored.
// A leaf is just described, and the node is made later by Add.
void LogicEditorNewNodeWindow::SelectItem(const std::string& param) {
  const UI::TreeViewItem* const item = Tree().GetItem(param);
  if (!item || item->parent != activeItem) return;
  if (!item->IsBranch()) return ShowItemDescription(item);
  BuildList(*item, param + "|");
  SetActiveItem(*item);
}

// The list of the parent is not built again, so its rows must still be those that BuildList made.
// At the root nothing happens.
void LogicEditorNewNodeWindow::Back() {
  if (activeItem && activeItem->parent) SetActiveItem(*activeItem->parent);
}

void LogicEditorNewNodeWindow::Add() {
  // Taken out at once, so that a second press finds nothing to add. The choice is gone even when
  // there is no manager.
  const UI::TreeViewItem* const item = std::exchange(selectedItem, nullptr);
  if (!item || !LogicEditorManager::instance) return;
  Hide();
  LogicEditorNode& node = LogicEditorManager::instance->AddNode(int(nodeType));
  nodeType == Node::Type::Action ? AddAction(node, *item) : AddCondition(node, *item);
}

// The kind is used without a test for null. This rests on SelectItem, which lets only leaves be
// chosen, and on Show, which drops the choice when it changes the tree.
void LogicEditorNewNodeWindow::AddAction(LogicEditorNode& node, const UI::TreeViewItem& item) {
  LogicEditorManager::instance->CreateActionNode(node, *NodeTypeListitem::GetActionKind(item));
}

// The entry must hold an AnyEnum, or std::get throws. The kind is set before the defaults, which
// are given nothing but the condition to go by, and icon and title are updated once the node has
// it.
void LogicEditorNewNodeWindow::AddCondition(LogicEditorNode& node, const UI::TreeViewItem& item) {
  const auto condition = std::make_shared<LogicCondition>(node);
  condition->condition = LogicCondition::eCondition(std::get<AnyEnum>(item.item).Number());
  DefaultConditionSettings::Apply(*condition);
  node.SetCondition(condition);
  node.UpdateIcon();
  node.UpdateTitle();
  LogicEditorManager::AlterChange();
}

}  // namespace game
