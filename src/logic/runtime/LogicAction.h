// One effect of a campaign on the world: create a fleet, show a text, add credits, set a relation. All values of an
// action are plain data, so that it can be copied and stored as text.
#pragma once

#include <memory>
#include <type_traits>

#include "logic/runtime/LogicInterfaces.h"
#include "logic/runtime/LogicKind.h"
#include "state/player/Handles.h"

namespace game {

class LogicAction : public ILogicAction {
 public:
  static const LogicKind& StaticKind();
  virtual const LogicKind& GetKind() const = 0;

  // None, and an error line, for a kind that campaigns cannot use.
  static LogicActionPtr Create(const LogicKind& type, engine::Ref<LogicEditorNode> node = nullptr);
  template <class T>
  static std::shared_ptr<T> Create(engine::Ref<LogicEditorNode> node = nullptr) {
    return std::static_pointer_cast<T>(Create(T::StaticKind(), node));
  }
  // A copy that shares nothing with this one.
  LogicActionPtr DeepCopy(engine::Ref<LogicEditorNode> node) const;

  virtual void LogicAction_CheckData() const {}  // tells authors what is wrong, as error lines
  engine::Ref<LogicEditorNode> GetNode() const override { return Node; }

  engine::Ref<LogicEditorNode> Node;

 protected:
  virtual LogicActionPtr Copy() const = 0;
  template <class T>
  static LogicActionPtr CopyOf(const T& action) {
    return std::make_shared<T>(action);
  }
};

template <class T>
constexpr LogicKind::Maker MakerOf() {
  if constexpr (std::is_abstract_v<T>) {
    return nullptr;
  } else {
    return []() -> LogicActionPtr { return std::make_shared<T>(); };
  }
}

}  // namespace game
