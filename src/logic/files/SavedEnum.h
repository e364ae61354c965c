// A value that campaign files hold as a number. A newer version may have written one that this version does not know:
// the game then goes by the usual value, and the number is written back until an author chooses another.
#pragma once

#include <optional>

#include "base/EnumNames.h"

namespace game {

template <engine::NamedEnum E>
class SavedEnum {
 public:
  constexpr SavedEnum(E value) : value_(value) {}
  constexpr operator E() const { return value_; }
  constexpr explicit operator int() const { return int(value_); }

  void Read(int number) {
    if (const std::optional<E> known = engine::EnumByNumber<E>(number)) {
      *this = *known;
    } else {
      unknown_ = number;
    }
  }
  bool IsKnown() const { return !unknown_; }
  int Number() const { return unknown_.value_or(int(value_)); }

 private:
  E value_;
  std::optional<int> unknown_;
};

}  // namespace game
