// The menu from which authors add a node: the kinds of actions or of conditions by category, and what the chosen one
// does.
#pragma once

#include "editor/graph/model/Node.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "editor/inspectors/framework/PanelRows.h"
#include "ui/builders/Build.h"
#include "ui/elements/TreeView.h"

namespace game {

class LogicEditorNewNodeWindow : public LevelEditorInspector {
  BEHAVIOUR(LogicEditorNewNodeWindow, LevelEditorInspector)

 public:
  void Furnish(const Area& room);

  using LevelEditorInspector::Show;
  void Show(Node::Type type);
  void ShowAction() { Show(Node::Type::Action); }
  void ShowCondition() { Show(Node::Type::Condition); }

  void SelectItem(const std::string& param);  // the indexes that lead to it: "5|2"
  void Back();
  void Add();

 private:
  struct Level {  // the top of the menu, or the inside of a category
    Ref<SceneObject> page;
    Ref<MUI_ClippedScroll> scroll;
    std::vector<Ref<WindowItem>> rows;
  };

  static void FurnishLevel(Level& level, const Area& area);
  const UI::TreeView& Tree() const;
  Level& LevelOf(const UI::TreeViewItem& item) { return item.parent ? inner : top; }
  void BuildList(const UI::TreeViewItem& navItem, const std::string& idxParam);
  static void DisplayItemIcon(WindowItem& row, AnyEnum icon);
  void SetActiveItem(const UI::TreeViewItem& item);
  void ShowItemDescription(const UI::TreeViewItem* item);  // none: nothing is chosen
  static void AddAction(LogicEditorNode& node, const UI::TreeViewItem& item);
  static void AddCondition(LogicEditorNode& node, const UI::TreeViewItem& item);

  PanelHead head;
  Level top, inner;
  Ref<Text3D> backFieldTitle, nameTm, descTm;
  Ref<MeshRenderer> largeIcon, smallIcon;
  Ref<MUI_click_Effect> btnAdd;

  Node::Type nodeType = Node::Type::Action;
  const UI::TreeViewItem* activeItem = nullptr;  // whose children are listed
  const UI::TreeViewItem* selectedItem = nullptr;
};

}  // namespace game
