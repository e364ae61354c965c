// What the engine knows of a component class: its name and base, the fields that a copy takes over, the operations
// that messages call by name. Each class has one such table beside its definition:
//
//   class Door : public Behaviour {
//     BEHAVIOUR(Door, Behaviour)
//    public:
//     float speed = 1;
//     void Open(int key);
//     void OnFrame() override;
//   };
//
//   BEHAVIOUR_TABLE(Door) {              // in Door.cpp
//     table.Fields<&Door::speed>();
//     table.Operation<&Door::Open>("Open");
//   }
#pragma once

#include <string_view>
#include <type_traits>
#include <vector>

#include "base/Name.h"
#include "scene/Argument.h"
#include "scene/Ref.h"

namespace engine {

class Behaviour;
class Component;
class Routine;
template <class T>
class KindTable;
void RunOperation(Component& component, Routine routine);  // an operation may be a routine

// A step that a class takes part in; found out from the hooks that it overrides.
enum Step : int { kNoStep = 0, kStartStep = 1, kFrameStep = 2, kLateStep = 4, kPhysicsStep = 8 };

// The hooks of a class that are called every frame, as plain functions: with thousands of calls, looking each up in its
// object takes longer than the call.
struct StepHooks {
  int taken = kNoStep;
  void (*frame)(Behaviour&) = nullptr;
  void (*late)(Behaviour&) = nullptr;
  void (*physics)(Behaviour&) = nullptr;
};

struct Operation {
  Name name;
  const void* type = nullptr;               // of an argument that it takes as it is
  bool (*fits)(const Argument&) = nullptr;  // none: it takes no argument
  void (*call)(Component&, const Argument&) = nullptr;
};

class Kind {
 public:
  std::string_view name;
  const Kind* base = nullptr;
  Component* (*make)() = nullptr;  // none for abstract classes
  StepHooks steps;
  int order = 0;  // classes with a smaller number come first in every phase

  bool IsBehaviour() const { return steps.frame != nullptr; }
  bool Is(const Kind& other) const {
    for (const Kind* kind = this; kind; kind = kind->base)
      if (kind == &other) return true;
    return false;
  }

  // Calls the operation that suits the argument best; false when the class has none of that name that can be called.
  bool Call(Component& component, Name operation, const Argument& argument) const {
    const Operation* first = FindOperation(operation);
    if (!first) return false;
    if (first->type != argument.Type()) return CallFitting(*first, component, argument);
    first->call(component, argument);
    return true;
  }
  bool HasOperation(Name operation) const { return FindOperation(operation) != nullptr; }

  void CopyFields(const Component& from, Component& to, uint32_t copyNumber) const;

  static const Kind* Find(std::string_view name);

 private:
  template <class T>
  friend class KindTable;
  template <class T, class Base>
  friend const Kind& MakeKind(std::string_view, void (*)(KindTable<T>&), const StepHooks&);
  using CopyStep = void (*)(const Component&, Component&, uint32_t copyNumber);

  void Inherit(const Kind& from);
  void Add(Operation operation);
  void Finish();
  bool CallFitting(const Operation& first, Component& component, const Argument& argument) const;
  const Operation* FindOperation(Name operation) const {
    if (operation.Id() >= slots_.size()) return nullptr;
    const uint16_t slot = slots_[operation.Id()];
    return slot ? &operations_[slot - 1] : nullptr;
  }

  std::vector<Operation> operations_;  // those of one name stand together, the one without an argument last
  std::vector<uint16_t> slots_;        // name id -> place in operations_ + 1
  std::vector<CopyStep> copySteps_;
};

// Fields that hold references, directly or inside, follow a copied tree.
template <class V>
void FollowCopy(V& value, uint32_t copyNumber) {
  if constexpr (requires { value.FollowCopy(copyNumber); }) {
    value.FollowCopy(copyNumber);
  } else if constexpr (requires {
                         value.begin();
                         value.size();
                       } &&
                       !std::is_convertible_v<V, std::string_view>) {
    using Item = std::remove_cvref_t<decltype(*value.begin())>;
    if constexpr (std::is_class_v<Item> && !std::is_const_v<std::remove_reference_t<decltype(*value.begin())>>)
      for (auto& item : value) FollowCopy(item, copyNumber);
  }
}

template <class T>
class KindTable {
 public:
  explicit KindTable(Kind& kind) : kind_(kind) {}

  template <auto... Members>
  void Fields() {
    kind_.copySteps_.push_back([](const Component& from, Component& to, uint32_t copyNumber) {
      const T& source = static_cast<const T&>(from);
      T& target = static_cast<T&>(to);
      ((target.*Members = source.*Members, FollowCopy(target.*Members, copyNumber)), ...);
    });
  }

  // For what is more than a plain value: runs after the fields were copied.
  template <void (T::*Function)(const T& source)>
  void AfterCopy() {
    kind_.copySteps_.push_back([](const Component& from, Component& to, uint32_t) {
      (static_cast<T&>(to).*Function)(static_cast<const T&>(from));
    });
  }

  template <auto Function>
  void Operation(std::string_view name) {
    AddOperation<Function>(Name(name), Function);
  }

  void Order(int order) { kind_.order = order; }

 private:
  template <auto Function, class C, class R>
  void AddOperation(Name name, R (C::*)()) {
    kind_.Add({name, nullptr, nullptr, [](Component& component, const Argument&) { Invoke<Function, R>(component); }});
  }
  template <auto Function, class C, class R>
  void AddOperation(Name name, R (C::*)() const) {
    kind_.Add({name, nullptr, nullptr, [](Component& component, const Argument&) { Invoke<Function, R>(component); }});
  }
  template <auto Function, class C, class R, class P>
  void AddOperation(Name name, R (C::*)(P)) {
    kind_.Add(
        {name, Argument::ExactType<P>(), [](const Argument& argument) { return argument.Fits<P>(); },
         [](Component& component, const Argument& argument) { Invoke<Function, R>(component, argument.As<P>()); }});
  }
  template <auto Function, class R, class... P>
  static void Invoke(Component& component, P&&... argument) {
    T& self = static_cast<T&>(component);
    if constexpr (std::is_same_v<R, Routine>) {
      RunOperation(component, (self.*Function)(std::forward<P>(argument)...));
    } else {
      (self.*Function)(std::forward<P>(argument)...);
    }
  }

  Kind& kind_;
};

template <class T, class Base>
const Kind& MakeKind(std::string_view name, void (*describe)(KindTable<T>&), const StepHooks& steps) {
  Kind& kind = *new Kind();  // lives as long as the process
  kind.name = name;
  if constexpr (!std::is_abstract_v<T>) kind.make = []() -> Component* { return new T(); };
  kind.Inherit(Base::StaticKind());
  kind.steps = steps;
  KindTable<T> table(kind);
  describe(table);
  kind.Finish();
  return kind;
}

template <class Hook, class Untouched>
constexpr int StepIf(Step step) {
  return std::is_same_v<Hook, Untouched> ? kNoStep : step;
}

}  // namespace engine

// Opens every component class; see the top of this file.
#define COMPONENT(Class, Base)                             \
 public:                                                   \
  using Self = Class;                                      \
  static const ::engine::Kind& StaticKind();               \
                                                           \
 private:                                                  \
  friend class ::engine::KindTable<Class>;                 \
  using Inherited = Base;                                  \
  static void Describe(::engine::KindTable<Class>& table); \
  static ::engine::StepHooks StepsTaken() {                \
    return {};                                             \
  }

#define BEHAVIOUR(Class, Base)                                                                    \
 public:                                                                                          \
  using Self = Class;                                                                             \
  static const ::engine::Kind& StaticKind();                                                      \
                                                                                                  \
 private:                                                                                         \
  friend class ::engine::KindTable<Class>;                                                        \
  using Inherited = Base;                                                                         \
  static void Describe(::engine::KindTable<Class>& table);                                        \
  static ::engine::StepHooks StepsTaken() {                                                       \
    using Plain = void (::engine::Behaviour::*)();                                                \
    using Host = ::engine::Behaviour;                                                             \
    return {::engine::StepIf<decltype(&Class::OnStart), Plain>(::engine::kStartStep) |            \
                ::engine::StepIf<decltype(&Class::OnFrame), Plain>(::engine::kFrameStep) |        \
                ::engine::StepIf<decltype(&Class::OnLateFrame), Plain>(::engine::kLateStep) |     \
                ::engine::StepIf<decltype(&Class::OnPhysicsStep), Plain>(::engine::kPhysicsStep), \
            [](Host& self) { static_cast<Class&>(self).Class::OnFrame(); },                       \
            [](Host& self) { static_cast<Class&>(self).Class::OnLateFrame(); },                   \
            [](Host& self) { static_cast<Class&>(self).Class::OnPhysicsStep(); }};                \
  }

#define BEHAVIOUR_TABLE(Class)                                                                      \
  const ::engine::Kind& Class::StaticKind() {                                                       \
    static const ::engine::Kind& kind =                                                             \
        ::engine::MakeKind<Class, Class::Inherited>(#Class, &Class::Describe, Class::StepsTaken()); \
    return kind;                                                                                    \
  }                                                                                                 \
  [[maybe_unused]] static const ::engine::Kind& registered##Class = Class::StaticKind();            \
  void Class::Describe([[maybe_unused]] ::engine::KindTable<Class>& table)
#define COMPONENT_TABLE(Class) BEHAVIOUR_TABLE(Class)
