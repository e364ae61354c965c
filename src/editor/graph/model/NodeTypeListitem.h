// The kinds of actions and conditions that authors can choose from, with their names and icons. The help of a kind is
// the text of its name with "_D" behind it.
#pragma once

#include "ui/elements/TreeView.h"

namespace game {

class LogicKind;
class Node;

class NodeTypeListitem {
 public:
  static const UI::TreeView& ActionTree();    // its leaves carry classes
  static const UI::TreeView& ConditonTree();  // its leaves carry values of eCondition

  static const UI::TreeViewItem* GetItem(const Node& node);             // none for a kind that is not offered
  static const LogicKind* GetActionKind(const UI::TreeViewItem& item);  // none unless it stands for an action
  // Large and small. An entry with only one icon shows it beside that of its category.
  static std::pair<AnyEnum, AnyEnum> GetIcons(const UI::TreeViewItem& item);
};

}  // namespace game
