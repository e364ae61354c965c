/*
 * Writes and reads numbers with to_chars and from_chars, which ignore the language setting.
 * Writers end in Write, which falls back to "0" when the buffer is too small; readers strip blanks
 * and a plus, then go through Read, which accepts a text only if it is used up to its last
 * character.
 */
#include "base/Numbers.h"

#include <charconv>
#include <climits>

#include "base/Text.h"

namespace engine {
namespace {

template <class... Format>
std::string Write(auto value, Format... format) {
  if (value == 0) value = 0;  // no "-0"
  char buffer[400];           // the longest double without an exponent has 309 digits before the point
  const auto [end, error] = std::to_chars(buffer, std::end(buffer), value, format...);
  return error == std::errc() ? std::string(buffer, end) : std::string("0");
}

// Everyday numbers are written without an exponent, also where that takes a few more zeros.
std::string WriteReal(auto value) {
  // Outside of this range to_chars picks the shorter notation itself, so 1e20 becomes "1e+20" and
  // not 21 digits.
  const double size = std::abs(static_cast<double>(value));
  const bool everyday = size == 0 || (size >= 1e-5 && size < 1e15);
  return everyday ? Write(value, std::chars_format::fixed) : Write(value);
}

std::string_view WithoutPlus(std::string_view text) {
  text = Trim(text);
  // from_chars takes no plus, so it is removed here. In "+-5" it stays, which makes the reading
  // fail.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  return text;
}

template <class Number>
std::optional<Number> Read(std::string_view text) {
  Number number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

}  // namespace

std::string ToText(int value) {
  return Write(value);
}
std::string ToText(int64_t value) {
  return Write(value);
}
std::string ToText(float value) {
  return WriteReal(value);
}
std::string ToText(double value) {
  return WriteReal(value);
}
std::string ToShortText(float value) {
  return Write(value, std::chars_format::general, 7);
}

std::string ToFixedText(double value, int decimals) {
  const std::string text = Write(value, std::chars_format::fixed, decimals);
  // Small negatives round to zero only while being written: -0.001 with 2 decimals gives "-0.00",
  // so the sign has to be cut from the text.
  const bool isZero = text.find_first_not_of("-0.") == std::string::npos;
  return isZero && text[0] == '-' ? text.substr(1) : text;
}

std::optional<int> ParseInt(std::string_view text) {
  return Read<int>(WithoutPlus(text));
}
std::optional<int64_t> ParseInt64(std::string_view text) {
  return Read<int64_t>(WithoutPlus(text));
}
std::optional<float> ParseFloat(std::string_view text) {
  text = WithoutPlus(text);
  std::string plain;
  const size_t comma = text.find(',');
  if (comma != std::string_view::npos) {
    // Commas may stand only in the whole part: "1,234.5" becomes "1234.5", while ",5" and "1.5,0"
    // give none.
    const size_t wholeEnd = std::min(text.find_first_of(".eE"), text.size());
    if (comma == 0 || text.find(',', wholeEnd) != std::string_view::npos) return std::nullopt;
    plain = ReplaceAll(text, ",", "");
    text = plain;
  }
  const std::optional<float> number = Read<float>(text);
  // from_chars also understands "inf" and "nan"; both are turned away here.
  return number && std::isfinite(*number) ? number : std::nullopt;
}

int ToInt(double value) {
  if (std::isnan(value)) return 0;
  // Casting a double that does not fit into an int is undefined, so it is clamped first.
  return static_cast<int>(std::clamp(value, static_cast<double>(INT_MIN), static_cast<double>(INT_MAX)));
}

}  // namespace engine
