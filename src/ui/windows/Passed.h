// Whatever a window is shown with: a component, shared game data, an enum value, a number or a text.
#pragma once

#include <any>

#include "ui/common/Common.h"

namespace game {

class Passed {
 public:
  Passed() = default;
  template <class T>
  requires(!std::is_same_v<std::remove_cvref_t<T>, Passed>) Passed(T&& value) {
    using Value = std::remove_cvref_t<T>;
    if constexpr (std::is_pointer_v<Value> && std::is_convertible_v<Value, engine::Tracked*>) {
      if (value) value_ = Ref<engine::Tracked>(value);
    } else if constexpr (std::is_base_of_v<engine::Tracked, Value>) {
      value_ = Ref<engine::Tracked>(value);
    } else if constexpr (engine::IsRef<Value>::value) {
      if (value) value_ = Ref<engine::Tracked>(value);
    } else {
      value_ = std::forward<T>(value);
    }
  }

  bool IsNone() const { return !value_.has_value(); }

  // The value when it has that type, else an empty one. Scene objects and components are asked for as pointers.
  template <class T>
  T As() const {
    if constexpr (std::is_pointer_v<T>) {
      const auto* held = std::any_cast<Ref<engine::Tracked>>(&value_);
      return held ? dynamic_cast<T>(held->Get()) : nullptr;
    } else {
      const T* held = std::any_cast<T>(&value_);
      return held ? *held : T();
    }
  }

 private:
  std::any value_;
};

}  // namespace game
