/*
 * Enters a collider in the search tree, and a trigger in Triggers as well, and takes it out in
 * reverse order.
 */
#include "physics/Collider.h"

#include "physics/ColliderTree.h"
#include "physics/Triggers.h"

namespace engine {

COMPONENT_TABLE(Collider) {
  table.Fields<&Collider::isTrigger_>();
}

void Collider::SetTrigger(bool isTrigger) {
  if (isTrigger_ == isTrigger) return;
  const bool isOn = leaf_ != nullptr;
  // Both calls read isTrigger_, so it leaves under the old value and enters under the new;
  // Collider:: bypasses overrides.
  if (isOn) Collider::OnDisable();
  isTrigger_ = isTrigger;
  if (isOn) Collider::OnEnable();
}

void Collider::OnEnable() {
  ColliderTree::Add(*this);
  if (isTrigger_) Triggers::Add(*this);
}

void Collider::OnDisable() {
  if (isTrigger_) Triggers::Remove(*this);
  ColliderTree::Remove(*this);
}

void Collider::ShapeChanged() {
  if (leaf_) ColliderTree::Update(*this);
}

}  // namespace engine
