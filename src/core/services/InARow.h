// Two texts in one line, with a blank between them. Full-width signs bring their own: "言語：日本語".
#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

namespace game {

inline std::string InARow(const std::string& first, const std::string& second) {
  constexpr std::array<std::string_view, 5> kWideEnds = {"。", "！", "？", "：", "）"};
  const bool isWide = second.starts_with("（") ||
                      std::ranges::any_of(kWideEnds, [&](std::string_view end) { return first.ends_with(end); });
  return first.empty() || second.empty() || isWide ? first + second : first + " " + second;
}

}  // namespace game
