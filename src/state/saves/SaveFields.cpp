/*
 * Splits a stored text into views of its pieces and turns them into numbers on request. View
 * checks the index for the readers of numbers, and Read checks the text, so both kinds of damage
 * end in DamagedSave.
 */
#include "state/saves/SaveFields.h"

#include <charconv>

#include "base/Text.h"

namespace game {
namespace {

template <class Number>
Number Read(std::string_view text) {
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // from_chars stops at the first letter that does not fit: "12x" gives 12 but ends early, and is
  // refused.
  if (error != std::errc() || end != text.data() + text.size() || text.empty())
    throw DamagedSave(fmt::format("\"{}\" is no number", text.substr(0, 40)));
  return number;
}

}  // namespace

std::string WithoutSeparators(std::string text) {
  std::ranges::replace_if(
      text, [](char c) { return c == ';' || c == '|' || c == '@'; }, ' ');
  return text;
}

SaveFields::SaveFields(std::string_view text, char separator) : pieces_(engine::Split(text, separator)) {}

std::string_view SaveFields::View(int index) const {
  if (index < 0 || index >= Count())
    throw DamagedSave(fmt::format("only {} pieces, piece {} is missing", Count(), index));
  return pieces_[size_t(index)];
}

int SaveFields::Int(int index) const {
  return Read<int>(View(index));
}
int64_t SaveFields::Long(int index) const {
  return Read<int64_t>(View(index));
}
uint32_t SaveFields::Uint(int index) const {
  return Read<uint32_t>(View(index));
}

int SaveFields::Size(int index) const {
  const int size = Int(index);
  // Of 5 pieces, 3 follow piece 1: there a size of 3 passes and 4 throws.
  if (size > Count() - index - 1) throw DamagedSave(fmt::format("{} things are announced, but cut off", size));
  return std::max(size, 0);
}

}  // namespace game
