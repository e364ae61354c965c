/*
 * Makes actions from their kind and copies them, in both cases giving the new action the editor
 * node it was asked for.
 */
#include "logic/runtime/LogicAction.h"

#include "base/Log.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// The root of all kinds: having no base, it ends the walk in LogicKind::Is.
const LogicKind& LogicAction::StaticKind() {
  static const LogicKind kind("LogicAction", nullptr, nullptr);
  return kind;
}

LogicActionPtr LogicAction::Create(const LogicKind& type, engine::Ref<LogicEditorNode> node) {
  if (!type.make) {
    engine::Log::Error("Invalid LogicAction type " + type.name);
    return nullptr;
  }
  LogicActionPtr action = type.make();
  action->Node = node;
  return action;
}

LogicActionPtr LogicAction::DeepCopy(engine::Ref<LogicEditorNode> node) const {
  LogicActionPtr copy = Copy();
  copy->Node = node;
  // Each item of a group has a Node of its own, which must follow the copy's.
  if (auto* const group = dynamic_cast<IAddGroupShop*>(copy.get()))
    for (LogicAction* const item : group->GetItems()) item->Node = node;
  return copy;
}

}  // namespace game
