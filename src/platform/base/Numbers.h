// Numbers as text, the same on every machine and under every language setting: for saves, files and messages.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Floats come out in the shortest form that reads back as the same number: "0.1", "-3", "1e+20".
std::string ToText(int value);
std::string ToText(int64_t value);
std::string ToText(float value);
std::string ToText(double value);
std::string ToShortText(float value);                 // at most 7 digits, no trailing zeros
std::string ToFixedText(double value, int decimals);  // "0.50"; never "-0.00"

// Blanks around the number and a "+" are fine; anything else, or a number out of range, gives none.
std::optional<int> ParseInt(std::string_view text);
std::optional<int64_t> ParseInt64(std::string_view text);
// This also takes an exponent and "," between thousands. Never infinite, never NaN.
std::optional<float> ParseFloat(std::string_view text);

inline int IntOr(std::string_view text, int otherwise) {
  return ParseInt(text).value_or(otherwise);
}
inline float FloatOr(std::string_view text, float otherwise) {
  return ParseFloat(text).value_or(otherwise);
}

// The whole part, cut towards zero. What does not fit becomes the nearest int, NaN becomes 0.
int ToInt(double value);

}  // namespace engine
