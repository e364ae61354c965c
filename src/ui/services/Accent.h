// Highlights a number or a name inside a text.
#pragma once

#include <fmt/format.h>

#include <string>

namespace game {

inline constexpr const char* kAccentColour = "#FFD33B";  // the language files use the same

// Its parts follow each other: Accent(price, Trl::credits_letter()).
template <class... Parts>
std::string Accent(const Parts&... parts) {
  return fmt::format("<color={}>{}</color>", kAccentColour, (fmt::to_string(parts) + ...));
}

}  // namespace game
