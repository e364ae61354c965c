/*
 * Fills the table of a component class and picks operations from it. MakeKind calls Inherit, lets
 * the class add its own entries, then calls Finish, which sorts, indexes and registers them.
 * Lookups by name rely on that order.
 */
#include "scene/Kind.h"

#include <algorithm>
#include <unordered_map>

namespace engine {
namespace {

std::unordered_map<std::string_view, const Kind*>& Kinds() {
  // Made on first use, since tables register themselves while statics are still being initialised.
  static std::unordered_map<std::string_view, const Kind*> kinds;
  return kinds;
}

}  // namespace

const Kind* Kind::Find(std::string_view name) {
  const auto found = Kinds().find(name);
  return found == Kinds().end() ? nullptr : found->second;
}

void Kind::Inherit(const Kind& from) {
  base = &from;
  order = from.order;
  operations_ = from.operations_;
  copySteps_ = from.copySteps_;
}

void Kind::Add(Operation operation) {
  // A class's own operation replaces an inherited one of the same name and argument.
  std::erase_if(operations_,
                [&](const Operation& other) { return other.name == operation.name && other.type == operation.type; });
  operations_.push_back(operation);
}

void Kind::Finish() {
  std::stable_sort(operations_.begin(), operations_.end(), [](const Operation& a, const Operation& b) {
    if (a.name != b.name) return a.name.Id() < b.name.Id();
    return a.fits && !b.fits;
  });
  slots_.clear();
  // Runs backwards so that the first operation of a name is written last. With id 5 at places 0
  // and 1, slots_[5] becomes 2, then 1; 0 means none.
  for (size_t i = operations_.size(); i-- > 0;) {
    const uint32_t id = operations_[i].name.Id();
    if (id >= slots_.size()) slots_.resize(id + 1);
    slots_[id] = uint16_t(i + 1);
  }
  Kinds()[name] = this;
}

bool Kind::CallFitting(const Operation& first, Component& component, const Argument& argument) const {
  const Operation* end = operations_.data() + operations_.size();
  const Operation* best = nullptr;
  for (const Operation* operation = &first; operation != end && operation->name == first.name; ++operation) {
    // The operation without an argument is never skipped here, but as it stands last it wins only
    // when nothing before it fits.
    if (operation->fits && (argument.IsNone() || !operation->fits(argument))) continue;
    const bool isExact = operation->fits && operation->type == argument.Type();
    if (!best || isExact) best = operation;
    if (isExact) break;
  }
  if (best) best->call(component, argument);
  return best != nullptr;
}

void Kind::CopyFields(const Component& from, Component& to, uint32_t copyNumber) const {
  for (const CopyStep step : copySteps_) step(from, to, copyNumber);
}

}  // namespace engine
