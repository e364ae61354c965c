/*
 * Cuts, changes, compares and sorts UTF-8 texts. Work that depends on characters steps through
 * TakeCharacter and AppendCharacter, while the comparisons that ignore case go byte by byte
 * through LowerAscii, which leaves bytes of longer characters alone. Trim, Split and CutCharacters
 * return views into the caller's text; the other editing functions build new strings. The one
 * shared object is the collator behind SortKey, opened at first use.
 */
#include "base/Text.h"

#include <unicode/uchar.h>
#include <unicode/ucol.h>

#include "base/Log.h"

namespace engine {
namespace {

constexpr std::string_view kBlanks = " \t\r\n\v\f";

char LowerAscii(char c) {
  return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c;
}

// Decodes, changes and encodes each character. The result may differ in length from the input, and
// damaged bytes come out as kNoCharacter.
template <class Change>
std::string ChangeCharacters(std::string_view text, Change change) {
  std::string changed;
  changed.reserve(text.size());
  while (!text.empty()) AppendCharacter(changed, change(TakeCharacter(text)));
  return changed;
}

UCollator* OpenOrder() {
  UErrorCode status = U_ZERO_ERROR;
  UCollator* order = ucol_open("", &status);
  if (U_FAILURE(status)) {
    Log::Error(fmt::format("Text: no sorting rules: {}", u_errorName(status)));
    return nullptr;
  }
  ucol_setStrength(order, UCOL_SECONDARY);  // letters, then accents; no letter case
  return order;
}

}  // namespace

std::string_view CutCharacters(std::string_view text, int start, int count) {
  for (; start > 0 && !text.empty(); --start) TakeCharacter(text);
  // Enough room for every byte is enough for every character, so the default count returns without
  // walking the text.
  if (count >= 0 && text.size() <= size_t(count)) return text;  // a character has at least one byte
  std::string_view rest = text;
  for (; count > 0 && !rest.empty(); --count) TakeCharacter(rest);
  // What the walk left over is subtracted to get the length in bytes. A negative count gives an
  // empty view.
  return text.substr(0, text.size() - rest.size());
}

std::string SoundText(std::string_view bytes) {
  // Changing nothing is enough: decoding already replaces the damaged bytes.
  return ChangeCharacters(bytes, [](char32_t character) { return character; });
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  while (!text.empty()) {
    const char32_t character = TakeCharacter(text);
    // Beyond 0xFFFF a character takes two units: 0x1F600 gives 0xD83D, then 0xDE00. The second
    // needs no subtraction, since 0x10000 does not touch the low ten bits.
    if (character >= 0x10000) units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
    units += static_cast<char16_t>(character < 0x10000 ? character : 0xDC00 + (character & 0x3FF));
  }
  return units;
}

char32_t ToUpper(char32_t character) {
  // Maps one character to one, so a letter whose capital form is two letters, such as "ß", stays
  // as it is.
  return static_cast<char32_t>(u_toupper(static_cast<UChar32>(character)));
}
char32_t ToLower(char32_t character) {
  return static_cast<char32_t>(u_tolower(static_cast<UChar32>(character)));
}

std::string ToUpper(std::string_view text) {
  return ChangeCharacters(text, [](char32_t character) { return ToUpper(character); });
}

std::string ToLower(std::string_view text) {
  return ChangeCharacters(text, [](char32_t character) { return ToLower(character); });
}

std::string UpperFirst(std::string_view text) {
  if (text.empty()) return {};
  std::string changed;
  AppendCharacter(changed, ToUpper(TakeCharacter(text)));
  return changed.append(text);
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
  return std::ranges::equal(a, b, {}, LowerAscii, LowerAscii);
}

bool StartsWithIgnoringCase(std::string_view text, std::string_view start) {
  // substr stops at the end of the text, so a text shorter than start fails on length.
  return EqualIgnoringCase(text.substr(0, start.size()), start);
}

size_t FindIgnoringCase(std::string_view text, std::string_view part, size_t from) {
  // substr would throw for a start beyond the end.
  if (from > text.size()) return std::string_view::npos;
  const auto found = std::ranges::search(text.substr(from), part, {}, LowerAscii, LowerAscii);
  const auto at = static_cast<size_t>(found.begin() - text.begin());
  // An empty match means "missing" unless the part itself is empty; that one is found at from.
  return found.empty() && !part.empty() ? std::string_view::npos : at;
}

bool LessIgnoringCase::operator()(std::string_view a, std::string_view b) const {
  return std::ranges::lexicographical_compare(a, b, {}, LowerAscii, LowerAscii);
}

std::string SortKey(std::string_view text) {
  static UCollator* const order = OpenOrder();
  // Without sorting rules the order falls back to comparing lower-case bytes.
  if (!order) return ToLower(text);
  const std::u16string units = ToUtf16(text);
  const auto write = [&](std::string& key) {
    return ucol_getSortKey(order, units.data(), static_cast<int>(units.size()), reinterpret_cast<uint8_t*>(key.data()),
                           static_cast<int>(key.size()));
  };
  // A first guess at the size: 3 units get 28 bytes. ucol_getSortKey returns the size it needs
  // even when the key did not fit, so a second call with that size completes it. The size includes
  // the closing zero byte, which stays in the key.
  std::string key(units.size() * 4 + 16, '\0');
  const auto needed = static_cast<size_t>(write(key));
  const bool fitted = needed <= key.size();
  key.resize(needed);
  if (!fitted) write(key);
  return key;
}

std::string_view Trim(std::string_view text) {
  const size_t start = text.find_first_not_of(kBlanks);
  if (start == std::string_view::npos) return {};
  return text.substr(start, text.find_last_not_of(kBlanks) - start + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> pieces;
  // Each separator ends a piece, and the rest is added after the loop: "a,,b" gives "a", "" and
  // "b", and "a," ends with an empty piece.
  for (size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1))
    pieces.push_back(text.substr(0, end));
  pieces.push_back(text);
  return pieces;
}

std::string Join(const std::vector<std::string>& pieces, std::string_view separator) {
  return fmt::format("{}", fmt::join(pieces, separator));
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
  std::string replaced;
  size_t at;
  // The search goes on behind each match, so inserted text is not searched again: "aaa" with "aa"
  // to "b" gives "ba". An empty from would match forever, so it changes nothing.
  while (!from.empty() && (at = text.find(from)) != std::string_view::npos) {
    replaced.append(text.substr(0, at)).append(to);
    text.remove_prefix(at + from.size());
  }
  return replaced.append(text);
}

}  // namespace engine
