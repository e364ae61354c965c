// What a button does when it is clicked: calls a function, or an operation of a screen by its name.
#pragma once

#include <variant>

#include "ui/common/Common.h"

namespace game {

class ConfiguredCall;

class Press {
 public:
  Press() = default;  // nothing yet
  // {this, &Hangar::Undock}, {this, &Hangar::Sell, 3} or {this, [this] { ... }}. The method may be a routine.
  template <class T, class Function, class... Value>
  requires(std::invocable<Function&, T&, Value&...> || (sizeof...(Value) == 0 && std::invocable<Function&>))
      Press(T* owner, Function function, Value... value)
      : callback_(owner, [=]() mutable { Call(*owner, function, value...); }) {}
  // {card, "Sell"}: for what is copied. Each copy calls its own card, and can be given its own number or text.
  Press(const Component& screen, std::string operation) : target_(&screen.Object()), operation_(std::move(operation)) {}
  Press(const Component& screen, std::string operation, int parameter)
      : target_(&screen.Object()), operation_(std::move(operation)), parameter_(parameter) {}
  Press(const Component& screen, std::string operation, std::string parameter)
      : target_(&screen.Object()), operation_(std::move(operation)), parameter_(std::move(parameter)) {}

  bool IsNothing() const { return !callback_ && !target_; }
  // For copied controls that call an operation by themselves; it has to be given by its name.
  void Bind(ConfiguredCall& control) const;
  // Gives the object the component that does it.
  void AddTo(SceneObject& button) const;

 private:
  template <class T, class Function, class... Value>
  static void Call(T& owner, Function& function, const Value&... value) {
    if constexpr (!std::is_member_function_pointer_v<Function>) {
      function();
    } else if constexpr (std::is_same_v<std::invoke_result_t<Function, T&, const Value&...>, engine::Routine>) {
      engine::RunOperation(owner, std::invoke(function, owner, value...));
    } else {
      std::invoke(function, owner, value...);
    }
  }

  Callback<> callback_;
  Ref<SceneObject> target_;
  std::string operation_;
  std::variant<std::monostate, int, std::string> parameter_;
};

}  // namespace game
