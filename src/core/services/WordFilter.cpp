/*
 * Tests a name in two ways: read as plain letters it must contain none of the listed words, and
 * its punctuation marks must not form too long a row. The word list is read at the first test that
 * needs it and then kept.
 */
#include "core/services/WordFilter.h"

#include <string>
#include <vector>

#include "base/Text.h"
#include "data/Resources.h"

namespace game {
namespace {

constexpr int kMostMarksInARow = 3;

// Digits and signs that are read as letters.
char AsRead(char c) {
  // The two strings pair up by position, so "$h1p" reads as "ship".
  constexpr std::string_view kDrawn = "013457@$!|", kMeant = "oieastasii";
  const size_t place = kDrawn.find(c);
  return place == kDrawn.npos ? c : kMeant[place];
}

std::string LettersOf(std::string_view text) {
  std::string letters;
  for (const char c : engine::ToLower(text))
    if (const char read = AsRead(c); read >= 'a' && read <= 'z') letters += read;
  // Blanks, other signs and letters outside a to z are dropped, so "S h-1.p" becomes "ship" as
  // well.
  return letters;
}

const std::vector<std::string>& BadWords() {
  static const std::vector<std::string> words = [] {
    std::vector<std::string> list;
    const auto text = engine::Resources::Text("Localization/BadWords");
    if (!text) return list;
    // Words are compared as they are written here, so one with a capital or a blank inside can
    // match nothing.
    for (const std::string_view line : engine::Split(std::string_view(*text), '\n'))
      if (!line.starts_with("//") && !engine::Trim(line).empty()) list.emplace_back(engine::Trim(line));
    return list;
  }();
  return words;
}

bool HasRowOfMarks(std::string_view name) {
  int row = 0;
  for (const char c : name) {
    row = std::ispunct(static_cast<unsigned char>(c)) ? row + 1 : 0;
    // Three marks in a row pass, a fourth fails.
    if (row > kMostMarksInARow) return true;
  }
  return false;
}

}  // namespace

bool WordFilter::IsClean(std::string_view name) {
  const std::string letters = LettersOf(name);
  const auto isIn = [&letters](const std::string& word) { return letters.find(word) != letters.npos; };
  return !HasRowOfMarks(name) && std::ranges::none_of(BadWords(), isIn);
}

}  // namespace game
