// What is known of a class of campaign actions: its name, its base, how to make one. Files and the editor choose
// actions by it.
#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace game {

class LogicAction;

class LogicKind {
 public:
  using Maker = std::shared_ptr<LogicAction> (*)();  // none for abstract classes

  LogicKind(std::string_view name, const LogicKind* base, Maker make);
  LogicKind(const LogicKind&) = delete;

  const std::string name;
  const LogicKind* const base;
  const Maker make;

  bool Is(const LogicKind& other) const {
    for (const LogicKind* kind = this; kind; kind = kind->base)
      if (kind == &other) return true;
    return false;
  }
  // Whether its actions have one of the faces in LogicInterfaces.h.
  template <class Interface>
  bool Has() const {
    return dynamic_cast<const Interface*>(Example()) != nullptr;
  }

  static const LogicKind* Find(std::string_view name);

 private:
  const LogicAction* Example() const;  // one of the kind, made when first asked for; none for abstract classes

  mutable std::shared_ptr<LogicAction> example_;
};

}  // namespace game

// Opens each class of actions; LOGIC_KIND stands in its .cpp file.
#define LOGIC_ACTION(Class, Base)                      \
 public:                                               \
  using BaseAction = Base;                             \
  static const LogicKind& StaticKind();                \
  const LogicKind& GetKind() const override {          \
    return StaticKind();                               \
  }                                                    \
  std::shared_ptr<LogicAction> Copy() const override { \
    return CopyOf<Class>(*this);                       \
  }                                                    \
                                                       \
 private:
#define LOGIC_ACTION_BASE(Class, Base)  \
 public:                                \
  using BaseAction = Base;              \
  static const LogicKind& StaticKind(); \
                                        \
 private:

#define LOGIC_KIND(Class)                                                                            \
  const LogicKind& Class::StaticKind() {                                                             \
    static const LogicKind kind(#Class, &Class::BaseAction::StaticKind(), ::game::MakerOf<Class>()); \
    return kind;                                                                                     \
  }                                                                                                  \
  [[maybe_unused]] static const LogicKind& registered##Class = Class::StaticKind();
