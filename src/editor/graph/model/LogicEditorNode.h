// A node on the editor's canvas: its place, what it holds, and the words and icons by which it is drawn. Nodes are kept
// in a pool and used again.
#pragma once

#include "editor/graph/model/Node.h"
#include "logic/runtime/LogicAction.h"
#include "ui/common/Common.h"

namespace game {

class NodeGroup;
namespace UI {
struct TreeViewItem;
}

class IMovable {
 public:
  virtual ~IMovable() = default;
  virtual void OnMove(Vec3 position) = 0;
  virtual void OnLeave() = 0;
  virtual void OnWillMove() = 0;
};

class ISelectable {
 public:
  virtual ~ISelectable() = default;
  virtual void OnSelect() = 0;
};

class LogicEditorNode : public Behaviour, public IMovable, public ISelectable, public ILogicIdentifiable {
  BEHAVIOUR(LogicEditorNode, Behaviour)

 public:
  enum class Type { Action, Condition, Group, Num };
  enum class SelectType { Default, Group, Review };
  static constexpr float COLLIDER_SIZE = 2;

  int id = 0;                  // -1 stands for a collapsed group
  std::unique_ptr<Node> node;  // none for a group, and in the pool
  Ref<NodeGroup> nodeGroup;
  Ref<Collider> nodeCollider;  // may be none
  bool alive = false;
  bool IsVisible = false;  // not in the pool, nor inside a collapsed group

  // Its looks. What is empty is not shown.
  std::string kindTitle;               // "Create fleet"
  std::string upperTitle, lowerTitle;  // what it is about: "Raiders"
  AnyEnum icon, smallIcon;
  SelectType selection = SelectType::Default;

  static inline Callbacks<LogicEditorNode&, Vec3> nodeMoved;
  static inline Callbacks<LogicEditorNode&> lookChanged;  // words, icons, selection or visibility

  void CreateModel(Type type);  // one that holds nothing yet; none for a group
  // These give none, and take nothing, unless it is a node of that type.
  LogicActionPtr GetAction() const;
  template <class T>
  std::shared_ptr<T> GetAction() const {
    return std::dynamic_pointer_cast<T>(GetAction());
  }
  LogicConditionPtr GetCondition() const;
  void SetAction(LogicActionPtr action);
  void SetCondition(LogicConditionPtr condition);
  std::shared_ptr<ILogicEntity> LogicRef() const;  // whichever it holds

  void SetAlive();
  void Dispose();  // back to the pool
  void ToggleVisibility(bool visible);
  void SetSelection(SelectType type);

  void OnMove(Vec3 position) override;
  void OnLeave() override;  // snaps to the grid
  void OnWillMove() override {}
  void OnSelect() override {}
  void OnDestroy() override;

  virtual void UpdateTitle();
  virtual void UpdateIcon();
  void UpdateIcon(AnyEnum iconL, AnyEnum iconS);
  void UpdateIcon(const UI::TreeViewItem& item);
  static std::string TrimLongString(std::string_view str, int max);

  std::string GetID() const override;
  void SetID(const std::string& number) override;
  std::string GetIdentifying() const override { return GetID(); }
  void SetIdentifying(const std::string& text) override { SetID(text); }
  std::string GetPID() const override { return ""; }
  std::string GetName() const override;            // of its kind
  void SetName(const std::string& name) override;  // an error
  std::string ToString() const;
};

}  // namespace game
