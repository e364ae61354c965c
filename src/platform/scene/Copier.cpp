/*
 * Copies a tree in two passes. CopyTree first builds all objects and components and notes in each
 * source's slot which twin it got. Only then do the copy steps of each kind run, so a reference to
 * a part that comes later in the tree can already find its twin. Each copy has its own number,
 * stamped beside the notes.
 */
#include "scene/Copier.h"

namespace engine {

SceneObject& Copier::Copy(const SceneObject& source) {
  static uint32_t copies = 0;
  static std::vector<Pair> components;  // kept for its memory; a copy never starts another
  components.clear();
  const uint32_t copyNumber = ++copies;
  SceneObject& copy = CopyTree(source, copyNumber, components);
  for (const auto& [from, to] : components) from->GetKind().CopyFields(*from, *to, copyNumber);
  return copy;
}

SceneObject& Copier::CopyTree(const SceneObject& source, uint32_t copyNumber, std::vector<Pair>& components) {
  SceneObject& copy = *new SceneObject(source.name_);
  Remember(source, copy, copyNumber);
  copy.layer_ = source.layer_;
  copy.opacity_ = source.opacity_;
  copy.tag_ = source.tag_;
  copy.active_ = source.active_;
  copy.place_.localPosition_ = source.place_.localPosition_;
  copy.place_.localTurn_ = source.place_.localTurn_;
  copy.place_.localScale_ = source.place_.localScale_;
  copy.components_.reserve(source.components_.size());
  for (const Component* component : source.components_) {
    // Destroyed components stay in the list until FreeMemory takes them out.
    if (component->IsGone()) continue;
    Component* twin = component->GetKind().make();
    copy.Join(*twin, component->GetKind());
    twin->enabled_ = component->enabled_;
    Remember(*component, *twin, copyNumber);
    components.emplace_back(component, twin);
  }
  copy.children_.reserve(source.children_.size());
  for (const SceneObject* child : source.children_) {
    SceneObject& twin = CopyTree(*child, copyNumber, components);
    twin.HangBelow(copy);
    copy.children_.push_back(&twin);
  }
  return copy;
}

void Copier::Remember(const Tracked& source, Tracked& twin, uint32_t copyNumber) {
  // A slot has room for one twin: the next copy of the same source overwrites this note.
  Tracked::Slot& slot = Tracked::slots_[source.slot_];
  slot.copyNumber = copyNumber;
  slot.twin = &twin;
}

}  // namespace engine
