// The pieces of a stored text between separators, read with care: saves can be cut, damaged or made by a stranger. A
// missing piece or a text where a number belongs throws DamagedSave; whoever reads the whole save catches it.
#pragma once

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"

namespace game {

inline constexpr int kMostChanges = 1'000'000'000;  // of a save's counter, so that it can always be raised

class DamagedSave : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// For names that go into a save: each of its separators becomes a blank.
std::string WithoutSeparators(std::string text);

class SaveFields {
 public:
  SaveFields(std::string_view text, char separator);  // the text must outlive this

  int Count() const { return static_cast<int>(pieces_.size()); }
  std::string_view View(int index) const;
  std::string Text(int index) const { return std::string(View(index)); }
  int Int(int index) const;
  // Cut to that range, so that what is added to it later still fits.
  int Int(int index, int min, int max) const { return std::clamp(Int(index), min, max); }
  int64_t Long(int index) const;
  uint32_t Uint(int index) const;
  template <engine::NamedEnum E>
  E Enum(int index) const {
    const auto value = engine::EnumByNumber<E>(Int(index));
    if (!value) throw DamagedSave("a number stands for nothing");
    return *value;
  }
  // A number of things that follow: negative ones count as 0, and there cannot be more than pieces are left.
  int Size(int index) const;

 private:
  std::vector<std::string_view> pieces_;
};

}  // namespace game
