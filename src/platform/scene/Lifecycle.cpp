/*
 * Runs the hooks of object trees as they are switched on, switched off and destroyed. Switching on
 * creates components and then enables them. Destruction goes in stages: DestroyLater marks,
 * DestroyMarked runs the last hooks and buries, FreeMemory deletes. Hooks may change the tree at
 * any moment, so each walk goes over a list collected beforehand, and conditions are checked again
 * right before a hook. While takenDown_ is set, switching on or attaching something below that
 * holder runs no hooks.
 */
#include "scene/Lifecycle.h"

#include "base/Log.h"
#include "scene/Routine.h"
#include "scene/SceneLoop.h"
#include "scene/Time.h"

namespace engine {
namespace {

// The components of a tree, parent before children, in order. Hooks may nest, so all walks share one stack.
class Walk {
 public:
  template <class Enter>
  Walk(SceneObject& top, Enter enter) : begin_(Stack().size()) {
    Collect(top, enter);
    end_ = Stack().size();
  }
  // Cuts the stack back to where this walk began, so nested walks have to end in reverse order of
  // their start.
  ~Walk() { Stack().resize(begin_); }

  template <class Visit>
  void ForEach(Visit visit) const {
    // Goes by index because a walk nested in visit may grow the stack and move its storage. The
    // pointers stay readable, as buried components are deleted only in FreeMemory.
    for (size_t i = begin_; i < end_; ++i) {
      Component& component = *Stack()[i];
      if (!component.IsGone()) visit(component);
    }
  }

 private:
  static std::vector<Component*>& Stack() {
    static std::vector<Component*> stack;
    return stack;
  }
  template <class Enter>
  static void Collect(SceneObject& object, Enter& enter) {
    // A false from enter leaves out the object and everything below it.
    if (!enter(object)) return;
    for (Component* component : object.Components()) Stack().push_back(component);
    for (SceneObject* child : object.Children()) Collect(*child, enter);
  }

  size_t begin_, end_;
};

std::vector<Ref<SceneObject>>& MarkedObjects() {
  static std::vector<Ref<SceneObject>> marked;
  return marked;
}
std::vector<Ref<Component>>& MarkedComponents() {
  static std::vector<Ref<Component>> marked;
  return marked;
}
struct Doomed {
  Ref<SceneObject> object;
  double gameTime;
};
std::vector<Doomed>& DoomedObjects() {
  static std::vector<Doomed> doomed;
  return doomed;
}
// Both are never destroyed: what is taken down while the process ends may still lie in them.
std::vector<SceneObject*>& BuriedObjects() {
  static auto& buried = *new std::vector<SceneObject*>();
  return buried;
}
std::vector<Component*>& BuriedComponents() {
  static auto& buried = *new std::vector<Component*>();
  return buried;
}

// What is added meanwhile stays for the next time, and the list keeps its room.
template <class T, class Take>
void Drain(std::vector<T*>& list, Take take) {
  // Counted first, because take may append to the list; only these entries are handled and erased.
  const size_t count = list.size();
  for (size_t i = 0; i < count; ++i) take(list[i]);
  list.erase(list.begin(), list.begin() + std::ptrdiff_t(count));
}

template <class Hook>
void Guarded(Component& component, const char* hookName, Hook hook) {
  // A hook that throws is logged and the walk goes on, so the remaining components still get
  // theirs.
  try {
    hook();
  } catch (...) {
    LogCaught(fmt::format("{}.{}", component.GetKind().name, hookName));
  }
}

}  // namespace

void Lifecycle::Refresh(SceneObject& top) {
  // Without a parent only a holder can be on. An active object below an inactive parent gives
  // false here, so nothing changes until the parent is switched.
  const bool on = top.active_ && (top.isHolder_ || (top.parent_ && top.parent_->activeInHierarchy_));
  if (on == top.activeInHierarchy_) return;
  on ? SwitchOn(top) : SwitchOff(top);
}

void Lifecycle::SwitchOn(SceneObject& top) {
  // The flags of the whole tree are set while collecting, before the first hook runs. An inactive
  // child gets false and its subtree is left alone.
  const Walk tree(top, [](SceneObject& object) {
    object.activeInHierarchy_ = object.active_;
    return object.active_;
  });
  if (takenDown_ && top.IsWithin(*takenDown_)) return;
  BringToLife(tree);
}

template <class Tree>
void Lifecycle::BringToLife(const Tree& tree) {
  const auto createIfDue = [](Component& component) {
    if (component.object_->activeInHierarchy_ && !component.created_ && !component.object_->IsDying())
      Create(component);
  };
  const auto switchOnIfDue = [](Component& component) {
    if (component.created_ && component.IsActive() && !component.object_->IsDying()) SwitchOn(component);
  };
  // Colliders, cameras and what else is no behaviour come first: the behaviours' very first hooks can rely on them.
  tree.ForEach([&](Component& component) {
    if (component.GetKind().IsBehaviour()) return;
    createIfDue(component);
    switchOnIfDue(component);
  });
  // All behaviours due are created before the first is enabled, so OnEnable can rely on the
  // OnCreate of the others. Components handled above are passed over by their created_ and
  // switchedOn_ flags.
  tree.ForEach(createIfDue);
  tree.ForEach(switchOnIfDue);
}

void Lifecycle::SwitchOff(SceneObject& top) {
  const Walk tree(top, [](SceneObject& object) {
    const bool wasOn = object.activeInHierarchy_;
    object.activeInHierarchy_ = false;
    return wasOn;
  });
  tree.ForEach([](Component& component) {
    // Checked again, since an earlier OnDisable may have switched part of the tree back on.
    if (!component.IsActive()) SwitchOff(component);
  });
}

void Lifecycle::Create(Component& component) {
  // Set before the hook, so that a switch made inside OnCreate neither creates the component twice
  // nor is ignored by EnabledChanged.
  component.created_ = true;
  Guarded(component, "OnCreate", [&] { component.OnCreate(); });
}

void Lifecycle::SwitchOn(Component& component) {
  if (component.switchedOn_) return;
  component.switchedOn_ = true;
  // Has to precede the hook: if OnEnable switches the component off again, the reset of stepFrom_
  // in SwitchOff must come last.
  SceneLoop::Enlist(component);
  Guarded(component, "OnEnable", [&] { component.OnEnable(); });
}

void Lifecycle::SwitchOff(Component& component) {
  component.stepFrom_ = ~0u;
  if (component.hasRoutines_) Routines::StopAll(component, false);
  // The flag is cleared before the hook, so OnDisable runs once for each OnEnable, even when the
  // hook itself switches something off.
  if (std::exchange(component.switchedOn_, false)) Guarded(component, "OnDisable", [&] { component.OnDisable(); });
}

void Lifecycle::Attached(Component& component) {
  SceneObject& object = *component.object_;
  if (!object.activeInHierarchy_ || (takenDown_ && object.IsWithin(*takenDown_))) return;
  Create(component);
  // OnCreate may have destroyed or disabled the component.
  if (!component.IsGone() && component.IsActive()) SwitchOn(component);
}

void Lifecycle::EnabledChanged(Component& component) {
  // Before creation the stored flag is enough; BringToLife reads it when the component's turn
  // comes.
  if (!component.created_ || component.IsGone()) return;
  if (!component.IsActive()) {
    SwitchOff(component);
  } else if (!takenDown_ || !component.object_->IsWithin(*takenDown_)) {
    SwitchOn(component);
  }
}

void Lifecycle::DestroyLater(SceneObject& object) {
  if (object.dying_ || object.IsGone()) return;
  object.dying_ = true;
  MarkedObjects().push_back(object);
  // Steps stop at once, but switchedOn_ stays set: OnDisable is still owed, and GoOn can tell whom
  // to enlist again.
  StandStill(object);
}

void Lifecycle::DestroyAt(SceneObject& object, double gameTime) {
  DoomedObjects().push_back({object, gameTime});
}

void Lifecycle::StandStill(SceneObject& top) {
  const Walk tree(top, [](SceneObject&) { return true; });
  tree.ForEach([](Component& component) { component.stepFrom_ = ~0u; });
}

void Lifecycle::DestroyLater(Component& component) {
  if (component.dying_ || component.IsGone()) return;
  component.dying_ = true;
  component.stepFrom_ = ~0u;
  MarkedComponents().push_back(component);
}

void Lifecycle::DestroyNow(SceneObject& object) {
  if (object.going_ || object.IsGone()) return;
  // Stops a hook that destroys the same object again from starting a second round.
  object.going_ = true;
  if (object.activeInHierarchy_) SwitchOff(object);
  RunDestroyHooks(object);
  Bury(object);
}

void Lifecycle::DestroyNow(Component& component) {
  if (component.IsGone()) return;
  component.dying_ = true;
  SwitchOff(component);
  if (std::exchange(component.created_, false)) Guarded(component, "OnDestroy", [&] { component.OnDestroy(); });
  // A hook may have destroyed this component already, alone or with its object. Going on would
  // queue it for deletion a second time.
  if (component.IsGone()) return;
  Bury(component);
  BuriedComponents().push_back(&component);
}

void Lifecycle::RunDestroyHooks(SceneObject& top) {
  const Walk tree(top, [](SceneObject&) { return true; });
  tree.ForEach([&](Component& component) {
    // A hook may have moved an object out of the tree; its components live on.
    if (!component.created_ || !component.object_->IsWithin(top)) return;
    component.created_ = false;
    Guarded(component, "OnDestroy", [&] { component.OnDestroy(); });
  });
}

void Lifecycle::Bury(SceneObject& top) {
  if (SceneObject* parent = top.parent_) std::erase(parent->children_, &top);
  const Walk tree(top, [](SceneObject&) { return true; });
  tree.ForEach([](Component& component) { Bury(component); });
  const auto markGone = [](auto& self, SceneObject& object) -> void {
    object.MarkGone();
    for (SceneObject* child : object.children_) self(self, *child);
  };
  markGone(markGone, top);
  BuriedObjects().push_back(&top);
}

void Lifecycle::Bury(Component& component) {
  if (component.hasRoutines_) Routines::StopAll(component, true);
  component.stepFrom_ = ~0u;
  component.MarkGone();
}

void Lifecycle::GoOn(SceneObject& top) {
  const Walk tree(top, [](SceneObject& object) { return !object.dying_ && object.activeInHierarchy_; });
  tree.ForEach([](Component& component) {
    // These were never disabled, so they get their steps back without another OnEnable.
    if (component.switchedOn_) SceneLoop::Enlist(component);
  });
  BringToLife(tree);  // what was put off while the tree was dying
}

void Lifecycle::DestroyMarked() {
  std::erase_if(DoomedObjects(), [](const Doomed& doomed) {
    // An object due at 5.0 is marked once Now reaches 5.0 and destroyed by the loop below in the
    // same call. Entries whose object is already gone are dropped.
    if (doomed.object && doomed.gameTime > Time::Now()) return false;
    if (doomed.object) DestroyLater(*doomed.object);
    return true;
  });
  // Last hooks may mark more: objects go in the same frame, components that an object's hook marks in the next.
  for (size_t i = 0; i < MarkedComponents().size(); ++i) {
    // Copied out of the list, because hooks may add marks and move its storage.
    const Ref<Component> marked = MarkedComponents()[i];
    if (marked) DestroyNow(*marked);
  }
  MarkedComponents().clear();
  for (size_t i = 0; i < MarkedObjects().size(); ++i) {
    const Ref<SceneObject> marked = MarkedObjects()[i];
    if (marked) DestroyNow(*marked);
  }
  MarkedObjects().clear();
}

void Lifecycle::FreeMemory() {
  if (BuriedObjects().empty() && BuriedComponents().empty()) return;
  SceneLoop::ForgetIdle();
  // Components go before objects, since each is first taken out of the list of its object, which
  // may be buried too.
  Drain(BuriedComponents(), [](Component* component) {
    std::erase(component->object_->components_, component);
    delete component;
  });
  Drain(BuriedObjects(), [](SceneObject* object) { delete object; });
}

void Lifecycle::TakeDown(SceneObject& holder) {
  takenDown_ = &holder;
  SwitchOff(holder);
  // All last hooks run before anything is buried, so they can still reach the rest of the scene.
  RunDestroyHooks(holder);
  while (!holder.children_.empty()) Bury(*holder.children_.back());
  takenDown_ = nullptr;
}

}  // namespace engine
