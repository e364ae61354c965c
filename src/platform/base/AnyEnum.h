// A value of any named enum: what a button or a row of a list stands for.
#pragma once

#include "base/EnumNames.h"

namespace engine {

class AnyEnum {
 public:
  AnyEnum() = default;
  template <NamedEnum E>
  AnyEnum(E value) : type_(&NamesOf<E>()), number_(static_cast<int>(value)) {}

  bool IsNone() const { return !type_; }
  const EnumNames* Type() const { return type_; }
  int Number() const { return number_; }
  std::string Name() const { return type_ ? type_->Name(number_) : std::string(); }

  template <NamedEnum E>
  std::optional<E> As() const {
    return type_ == &NamesOf<E>() ? std::optional(static_cast<E>(number_)) : std::nullopt;
  }

  bool operator==(const AnyEnum&) const = default;

 private:
  const EnumNames* type_ = nullptr;
  int number_ = 0;
};

}  // namespace engine
