// What a button does when it is clicked: calls a function, or an operation of a screen by its name.
#pragma once

#include <variant>

#include "ui/common/Common.h"

namespace game {

class ConfiguredCall;

class Press {
 public:
  Press() = default;  // nothing yet
  // {this, &Hangar::Undock} or {this, [this] { ... }}
  template <class T, class Function>
  requires(!std::is_convertible_v<Function, std::string>) Press(T* owner, Function function)
      : callback_(owner, std::move(function)) {}
  // {*this, "Undock"}; a number or text goes along when it is given
  Press(const Component& screen, std::string operation) : target_(&screen.Object()), operation_(std::move(operation)) {}
  Press(const Component& screen, std::string operation, int parameter)
      : target_(&screen.Object()), operation_(std::move(operation)), parameter_(parameter) {}
  Press(const Component& screen, std::string operation, std::string parameter)
      : target_(&screen.Object()), operation_(std::move(operation)), parameter_(std::move(parameter)) {}

  bool IsNothing() const { return !callback_ && !target_; }
  // For controls that call an operation by themselves.
  void Bind(ConfiguredCall& control) const;
  // Gives the object the component that does it.
  void AddTo(SceneObject& button) const;

 private:
  Callback<> callback_;
  Ref<SceneObject> target_;
  std::string operation_;
  std::variant<std::monostate, int, std::string> parameter_;
};

}  // namespace game
