// A sort of the things that a campaign creates and refers to. Any class or interface stands for one:
// EntityKind::Of<A_CreateFleet>(), EntityKind::Of<ILogicDockable>().
#pragma once

#include <functional>
#include <memory>
#include <typeindex>

#include "logic/runtime/LogicInterfaces.h"

namespace game {

using EntityPtr = std::shared_ptr<ILogicIdentifiable>;
using EntityFilter = std::function<bool(const ILogicIdentifiable&)>;  // true keeps it; none keeps all

class EntityKind {
 public:
  EntityKind() = default;  // has nothing
  template <class T>
  static EntityKind Of() {
    return {typeid(T), [](const ILogicIdentifiable* entity) { return dynamic_cast<const T*>(entity) != nullptr; }};
  }

  bool Has(const ILogicIdentifiable& entity) const { return has_ && has_(&entity); }  // also of a derived class
  bool operator==(const EntityKind& other) const { return type_ == other.type_; }

 private:
  using Test = bool (*)(const ILogicIdentifiable*);
  EntityKind(std::type_index type, Test has) : type_(type), has_(has) {}

  std::type_index type_ = typeid(void);
  Test has_ = nullptr;
};

}  // namespace game
