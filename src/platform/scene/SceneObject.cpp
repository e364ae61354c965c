/*
 * Builds the tree of scene objects and keeps it consistent while objects move, are searched, get
 * messages and go. Top objects hang below one of two hidden holders, one for kept objects and one
 * for the present scene, so each object in the tree has a parent_ to be listed in. New objects and
 * copies are set up first and then pass through Enter, which links them and lets Lifecycle refresh
 * their state. Changes to the tree only set treeChanged_; the numbers for TreeOrder are counted
 * when next asked for. Destruction is handed to Lifecycle.
 */
#include "scene/SceneObject.h"

#include "base/Log.h"
#include "scene/Copier.h"
#include "scene/Lifecycle.h"
#include "scene/ObjectMemory.h"
#include "scene/SceneLoop.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace engine {

void* SceneObject::operator new(size_t size) {
  return ObjectMemory::Take(size, alignof(SceneObject));
}
void SceneObject::operator delete(void* memory, size_t size) {
  ObjectMemory::GiveBack(memory, size, alignof(SceneObject));
}

SceneObject::~SceneObject() {
  // moved_ holds plain pointers, so a listed object must leave it before its memory goes.
  if (isListedMoved_) std::erase(moved_, this);
  for (Component* component : components_) delete component;
  // A child does not take itself out of children_, so the list holds still during this loop.
  for (SceneObject* child : children_) delete child;
}

std::array<SceneObject*, 2> SceneObject::Holders() {
  return {&Scenes::KeptHolder(), &Scenes::Holder()};
}

SceneObject& SceneObject::Create(std::string_view name, SceneObject* parent) {
  SceneObject& object = *new SceneObject(name);
  object.Enter(parent);
  return object;
}

SceneObject& SceneObject::CreateInactive(std::string_view name, SceneObject* parent) {
  SceneObject& object = *new SceneObject(name);
  // Must come before Enter, whose refresh would otherwise find the object switched on.
  object.active_ = false;
  object.Enter(parent);
  return object;
}

SceneObject& SceneObject::Copy(const SceneObject& source, SceneObject* parent) {
  SceneObject& copy = Copier::Copy(source);
  copy.Enter(parent);
  return copy;
}

SceneObject& SceneObject::CopyAt(const SceneObject& source, Vec3 position, const Quat& turn, SceneObject* parent) {
  SceneObject& copy = Copier::Copy(source);
  // The parent must be known before SetPlace, which sets a place in the world. Enter comes last,
  // so that the copy is already there when Lifecycle first sees it.
  copy.HangBelow(parent ? *parent : Scenes::Holder());
  copy.place_.SetPlace(position, turn);
  copy.Enter(parent);
  return copy;
}

SceneObject& SceneObject::CopyInactive(const SceneObject& source, SceneObject* parent) {
  SceneObject& copy = Copier::Copy(source);
  copy.active_ = false;
  copy.Enter(parent);
  return copy;
}

// Takes its place in the tree for the first time; everything below it is in place already.
void SceneObject::Enter(SceneObject* parent) {
  HangBelow(parent ? *parent : Scenes::Holder());
  parent_->children_.push_back(this);
  treeChanged_ = true;
  Lifecycle::Refresh(*this);
}

void SceneObject::HangBelow(SceneObject& parent) {
  parent_ = &parent;
  // A holder has no place of its own: for top objects, local and world place are the same.
  place_.parent_ = parent.isHolder_ ? nullptr : &parent.place_;
}

void SceneObject::Destroy(SceneObject* object) {
  if (object) Lifecycle::DestroyLater(*object);
}
void SceneObject::Destroy(Component* component) {
  if (component) Lifecycle::DestroyLater(*component);
}
void SceneObject::Destroy(SceneObject* object, float seconds) {
  if (object) Lifecycle::DestroyAt(*object, Time::Now() + seconds);
}
void SceneObject::DestroyNow(SceneObject* object) {
  if (object) Lifecycle::DestroyNow(*object);
}
void SceneObject::DestroyNow(Component* component) {
  if (component) Lifecycle::DestroyNow(*component);
}

void SceneObject::SetLayerOfAll(int layer) {
  layer_ = layer;
  for (SceneObject* child : children_) child->SetLayerOfAll(layer);
}

// Multiplies along the ancestors: 0.5 below a parent of 0.8 gives 0.4 if all above are 1.
float SceneObject::OpacityInHierarchy() const {
  float opacity = 1;
  for (const SceneObject* object = this; object; object = object->parent_) opacity *= object->opacity_;
  return opacity;
}

void SceneObject::SetActive(bool active) {
  if (active_ == active || IsGone()) return;
  active_ = active;
  Lifecycle::Refresh(*this);
}

bool SceneObject::IsDying() const {
  for (const SceneObject* object = this; object; object = object->parent_)
    if (object->dying_) return true;
  return false;
}

void SceneObject::SetParent(SceneObject* parent, KeepPlace keep) {
  // Without a parent, a kept object stays among the kept ones instead of falling back into the
  // present scene.
  SceneObject* holder = parent ? parent : IsKept() ? &Scenes::KeptHolder() : &Scenes::Holder();
  // The last test refuses a parent at or below this object, which would close the tree into a
  // ring.
  if (holder == parent_ || IsGone() || holder->IsWithin(*this)) return;
  // All of this depends on the ancestors, so it must be read before the object is hung elsewhere.
  const bool wasDying = IsDying(), wasKept = IsKept();
  const Vec3 position = place_.Position();
  const Quat turn = place_.Turn();
  const Vec3 scale = place_.Scale();
  std::erase(parent_->children_, this);
  HangBelow(*holder);
  holder->children_.push_back(this);
  treeChanged_ = true;
  place_.LocalChanged();
  if (keep == KeepPlace::inWorld) {
    place_.SetPlace(position, turn);
    const Vec3 above = parent ? parent->Place().Scale() : Vec3(1);
    Vec3 local = place_.LocalScale();
    // A world scale of 6 below a parent of 2 becomes a local 3. Where the parent's scale is 0 no
    // local value could restore it, so that axis keeps its own.
    for (int axis = 0; axis < 3; ++axis)
      if (above[axis] != 0) local[axis] = scale[axis] / above[axis];
    place_.SetLocalScale(local);
  }
  // Being kept is part of the key by which the step lists are sorted.
  if (IsKept() != wasKept) SceneLoop::OrderChanged();
  Lifecycle::Refresh(*this);
  // An object also counts as dying below a dying ancestor, so a move can rescue it or doom it,
  // with all below it.
  if (IsDying() != wasDying) wasDying ? Lifecycle::GoOn(*this) : Lifecycle::StandStill(*this);
}

bool SceneObject::IsWithin(const SceneObject& other) const {
  for (const SceneObject* object = this; object; object = object->parent_)
    if (object == &other) return true;
  return false;
}

SceneObject* SceneObject::Child(int index) const {
  return index >= 0 && index < ChildCount() ? children_[size_t(index)] : nullptr;
}

int SceneObject::ChildIndex() const {
  return int(std::find(parent_->children_.begin(), parent_->children_.end(), this) - parent_->children_.begin());
}

// The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. Anything
// too large means last, anything negative first.
void SceneObject::SetChildIndex(int index) {
  auto& siblings = parent_->children_;
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
  treeChanged_ = true;
}

uint32_t SceneObject::TreeOrder() const {
  if (treeChanged_) {
    treeChanged_ = false;
    uint32_t next = 0;
    // One counter runs through both trees, so kept objects come before those of the scene and no
    // number occurs twice.
    for (SceneObject* holder : Holders()) holder->NumberTree(next);
  }
  return treeOrder_;
}

void SceneObject::NumberTree(uint32_t& next) {
  treeOrder_ = next++;
  for (SceneObject* child : children_) child->NumberTree(next);
}

SceneObject* SceneObject::Child(std::string_view name) const {
  const auto found = std::ranges::find_if(children_, [&](const SceneObject* child) { return child->name_ == name; });
  return found == children_.end() ? nullptr : *found;
}

// Takes one name per call: "A/B" looks for a child "A" and asks it for "B". Only the first child
// named "A" is tried, even if a later one of that name has a "B".
SceneObject* SceneObject::Descendant(std::string_view path) const {
  const size_t slash = path.find('/');
  SceneObject* child = Child(path.substr(0, slash));
  return child && slash != path.npos ? child->Descendant(path.substr(slash + 1)) : child;
}

SceneObject* SceneObject::FindBelow(std::string_view name) const {
  for (SceneObject* child : children_) {
    if (child->name_ == name) return child;
    if (SceneObject* found = child->FindBelow(name)) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::Find(std::string_view name) {
  const auto search = [&](const auto& self, const SceneObject& object) -> SceneObject* {
    for (SceneObject* child : object.children_) {
      // Skips the whole branch, since nothing below an inactive object is active.
      if (!child->activeInHierarchy_) continue;
      if (child->name_ == name) return child;
      if (SceneObject* found = self(self, *child)) return found;
    }
    return nullptr;
  };
  for (const SceneObject* holder : Holders())
    if (SceneObject* found = search(search, *holder)) return found;
  return nullptr;
}

std::vector<SceneObject*> SceneObject::TopObjects() {
  std::vector<SceneObject*> top;
  for (const SceneObject* holder : Holders()) top.insert(top.end(), holder->children_.begin(), holder->children_.end());
  return top;
}

// Does nothing for an object that has a parent. The place needs no update, as neither holder
// counts as a parent in space.
void SceneObject::KeepAcrossScenes() {
  if (Parent() || IsKept()) return;
  std::erase(parent_->children_, this);
  HangBelow(Scenes::KeptHolder());
  parent_->children_.push_back(this);
  treeChanged_ = true;
  SceneLoop::OrderChanged();
  Lifecycle::Refresh(*this);
}

bool SceneObject::IsKept() const {
  return IsWithin(Scenes::KeptHolder());
}

void SceneObject::Join(Component& component, const Kind& kind) {
  static uint64_t born = 0;
  component.object_ = this;
  component.kind_ = &kind;
  // Counts up over all components and is never reused, which gives the step lists their order of
  // creation.
  component.born_ = ++born;
  components_.push_back(&component);
}

void SceneObject::Attach(Component& component, const Kind& kind) {
  Join(component, kind);
  Lifecycle::Attached(component);
}

Component* SceneObject::Add(const Kind& kind) {
  // A kind without `make` cannot be created by kind alone; the caller gets null.
  if (!kind.make) return nullptr;
  Component* component = kind.make();
  Attach(*component, kind);
  return component;
}

bool SceneObject::Send(Name message, const Argument& argument, Receiver receiver) {
  bool taken = false;
  // The count is taken first, so components that a receiver adds do not get this message.
  const size_t count = components_.size();
  for (size_t i = 0; i < count; ++i) {
    Component& component = *components_[i];
    if (component.IsGone()) continue;
    try {
      taken |= component.GetKind().Call(component, message, argument);
    } catch (...) {
      // A receiver that throws did take the message, so no missing receiver is reported on top.
      taken = true;
      LogCaught(fmt::format("{}.{}", component.GetKind().name, message.Text()));
    }
  }
  if (!taken && receiver == Receiver::required)
    Log::Error(fmt::format("\"{}\" has no receiver on \"{}\"", message.Text(), name_));
  return taken;
}

void SceneObject::Broadcast(Name message, const Argument& argument) {
  Send(message, argument);
  const std::vector<SceneObject*> children = children_;  // a receiver may remove itself
  for (SceneObject* child : children)
    if (!child->IsGone()) child->Broadcast(message, argument);
}

void SceneObject::TrackMoves() {
  tracksMoves_ = true;
  // Listed at once, so that the first TakeMoved also reports an object that has not moved since.
  ListMoved();
}

void SceneObject::ListMoved() {
  if (std::exchange(isListedMoved_, true)) return;
  moved_.push_back(this);
}

void SceneObject::TakeMoved(std::vector<SceneObject*>& moved) {
  moved.clear();
  // The swap also leaves the caller's emptied vector behind as the next list, so its storage is
  // used again.
  std::swap(moved, moved_);
  // From here on a new move lists the object again.
  for (SceneObject* object : moved) object->isListedMoved_ = false;
}

}  // namespace engine
