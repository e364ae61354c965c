/*
 * Gives the two root classes their kind tables by hand and hands a component's memory, switching
 * and routines on to ObjectMemory, Lifecycle and Routines.
 */
#include "scene/Component.h"

#include "scene/Behaviour.h"
#include "scene/Lifecycle.h"
#include "scene/ObjectMemory.h"

namespace engine {

const Kind& Component::StaticKind() {
  static const Kind kind = [] {
    Kind plain;
    plain.name = "Component";
    return plain;
  }();
  return kind;
}

const Kind& Behaviour::StaticKind() {
  static const Kind kind = [] {
    Kind plain;
    plain.name = "Behaviour";
    // Asking for the base here builds its table first, so the link is valid in whatever order
    // static tables are set up.
    plain.base = &Component::StaticKind();
    return plain;
  }();
  return kind;
}

void* Component::operator new(size_t size) {
  return ObjectMemory::Take(size);
}
void Component::operator delete(void* memory, size_t size) {
  ObjectMemory::GiveBack(memory, size);
}

Transform& Component::Place() const {
  return object_->Place();
}

bool Component::IsActive() const {
  return enabled_ && object_->IsActiveInHierarchy();
}

void Component::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  // Stored before the call, because EnabledChanged reads the new value through IsActive.
  enabled_ = enabled;
  Lifecycle::EnabledChanged(*this);
}

RoutineHandle Behaviour::Run(Routine routine) {
  return Routines::Start(*this, std::move(routine));
}

void RunOperation(Component& component, Routine routine) {
  Routines::Start(component, std::move(routine));
}

}  // namespace engine
