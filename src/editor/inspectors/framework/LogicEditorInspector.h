// Base of the panels that edit one action or condition. They write each change into it at once; when they close, the
// editor hears of it, and takes one step for undo.
#pragma once

#include "editor/graph/model/NodeDirtyFlags.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "logic/runtime/LogicAction.h"

namespace game {

class LogicEditorInspector : public LevelEditorInspector {
  BEHAVIOUR(LogicEditorInspector, LevelEditorInspector)

 public:
  using LevelEditorInspector::Find;
  // The last panel in the scene that edits this kind or a base of it; none for a kind without values.
  static LogicEditorInspector* Find(const LogicKind& type);
  virtual const LogicKind* InspectingType() const { return nullptr; }

  void SetDirty(NodeDirtyFlags flags = NodeDirtyFlags::Normal) { dirtyFlags = dirtyFlags | flags; }  // while it is open

  void OnEnable() override;
  void OnDisable() override;

 protected:
  Area Frame(const Area& room, PanelShape shape = {});
  void Explain(Area rest,
               Letters size = Letters::label);  // the node's help stands in the room that is left, and needs no button

  void Open(Ref<LogicEditorNode> shown);  // under the node's title
  virtual void Prepare() {}               // once for each element that it is opened with
  virtual void Repaint() {}
  void Changed();

  PanelHead head;
  Ref<LogicEditorNode> node;

 private:
  NodeDirtyFlags dirtyFlags = NodeDirtyFlags::None;
  Ref<Text3D> explanation;
};

// A panel for one class of actions, which it is shown with as a LogicActionPtr.
template <class T, class Base = LogicEditorInspector>
class LogicEditorInspectorOf : public Base {
 public:
  const LogicKind* InspectingType() const override { return &T::StaticKind(); }

  using Base::Show;
  void Show(Passed obj) override {
    auto shown = std::dynamic_pointer_cast<T>(obj.As<LogicActionPtr>());
    if (!shown) shown = obj.As<std::shared_ptr<T>>();
    if (!shown) return;
    action = std::move(shown);
    this->Open(action->Node);
  }

  std::shared_ptr<T> action;
};

}  // namespace game
