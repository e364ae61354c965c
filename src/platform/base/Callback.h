// A function to call back: a method of an object, or any function bound to one. Once a scene object or component that
// it belongs to is gone, it does nothing. What fails inside is logged, and the caller goes on.
#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <type_traits>

#include "base/Log.h"

namespace engine {

class Tracked;
template <class T>
class Ref;

template <class... Args>
class Callback {
 public:
  Callback() = default;

  template <class Function>
  requires(std::invocable<Function&, Args...> && !std::same_as<Function, Callback>) Callback(Function function)
      : bound_(std::make_shared<BoundFunction<Function>>(std::move(function))) {}

  // Callback(this, &Window::Close): two of these are equal when object and method are.
  // Callback(this, [this] { ... }): equal only to its own copies.
  template <class T, class Function>
  requires std::is_member_function_pointer_v<Function> || std::invocable<Function&, Args...> Callback(T* owner,
                                                                                                      Function function)
      : bound_(std::make_shared<Owned<T, Function>>(owner, std::move(function))) {}

  void operator()(Args... args) const {
    const std::shared_ptr<Bound> running = bound_;  // it may replace or destroy this callback
    if (!running || running->IsGone()) return;
    try {
      running->Call(args...);
    } catch (...) {
      LogCaught("Callback");
    }
  }

  explicit operator bool() const { return bound_ && !bound_->IsGone(); }
  bool operator==(const Callback& other) const {
    return bound_ == other.bound_ || (bound_ && other.bound_ && bound_->Equals(*other.bound_));
  }

 private:
  struct Bound {
    virtual ~Bound() = default;
    virtual void Call(Args... args) = 0;
    virtual bool IsGone() const { return false; }
    virtual bool Equals(const Bound&) const { return false; }
  };

  template <class Function>
  struct BoundFunction : Bound {
    explicit BoundFunction(Function f) : function(std::move(f)) {}
    void Call(Args... args) override { function(args...); }
    Function function;
  };

  template <class T, class Function>
  struct Owned : Bound {
    static constexpr bool kIsTracked = std::is_convertible_v<T*, const Tracked*>;
    Owned(T* o, Function f) : owner(o), function(std::move(f)) {}

    void Call(Args... args) override {
      if constexpr (std::is_member_function_pointer_v<Function>) {
        std::invoke(function, *owner, args...);
      } else {
        function(args...);
      }
    }
    bool IsGone() const override { return !owner; }
    bool Equals(const Bound& other) const override {
      if constexpr (std::is_member_function_pointer_v<Function>) {
        const auto* same = dynamic_cast<const Owned*>(&other);
        return same && owner == same->owner && function == same->function;
      } else {
        return false;
      }
    }

    std::conditional_t<kIsTracked, Ref<T>, T*> owner;
    Function function;
  };

  std::shared_ptr<Bound> bound_;
};

}  // namespace engine
