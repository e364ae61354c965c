// Everyday work with texts. Lengths and cuts count characters, letter case and order work in every alphabet; what is
// called "ignoring case" compares names and keys: only A to Z are alike in both cases there.
#pragma once

#include <climits>
#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "base/Utf8.h"

namespace engine {

std::string_view CutCharacters(std::string_view text, int start, int count = INT_MAX);
std::string SoundText(std::string_view bytes);  // damaged UTF-8 replaced, for what comes from outside
std::u16string ToUtf16(std::string_view text);

char32_t ToUpper(char32_t character);
char32_t ToLower(char32_t character);
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
std::string UpperFirst(std::string_view text);  // only the first letter changes

bool EqualIgnoringCase(std::string_view a, std::string_view b);
bool StartsWithIgnoringCase(std::string_view text, std::string_view start);
size_t FindIgnoringCase(std::string_view text, std::string_view part, size_t from = 0);  // npos when missing
struct LessIgnoringCase {  // the order of a map whose keys ignore case
  using is_transparent = void;
  bool operator()(std::string_view a, std::string_view b) const;
};

// Sorting by these bytes puts texts into the order that readers expect, the same under every language setting:
// "Émile" between "echo" and "Fox". Texts that differ only in letter case have the same key.
std::string SortKey(std::string_view text);

std::string_view Trim(std::string_view text);
std::vector<std::string_view> Split(std::string_view text, char separator);  // keeps empty pieces; one for ""
std::string Join(const std::vector<std::string>& pieces, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);

// The pieces point into the text: it must outlive them.
template <std::same_as<std::string> T>
std::vector<std::string_view> Split(T&& temporary, char separator) = delete;

// Without the blanks and carriage returns at its end.
inline std::string_view WithoutTrailing(std::string_view line) {
  return line.substr(0, line.find_last_not_of(" \r") + 1);
}

}  // namespace engine
