/*
 * Compares the text keys named in the sources with those of the English data, and the English keys
 * with those of each language. The sources are searched as plain text for quoted names, which are
 * split into whole keys and beginnings to which code adds the rest. A whole key must exist as it
 * is; a beginning needs at least one key that starts with it.
 */
#include <filesystem>
#include <fstream>
#include <set>

#include "base/ProjectFolder.h"
#include "base/Text.h"
#include "core/services/GameConfig.h"

namespace game {
namespace {

using Keys = std::set<std::string>;

std::string ReadAll(const std::filesystem::path& path) {
  std::ifstream stream(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

// A line "tShop=Buy" gives the key "tShop"; lines that begin otherwise or have no equals sign are
// passed over.
Keys KeysOf(const std::string& language) {
  Keys keys;
  const std::string text = GameConfig::GetLanguageData(language);
  for (const std::string_view line : engine::Split(std::string_view(text), '\n'))
    if (line.starts_with('t') && line.find('=') != line.npos) keys.emplace(line.substr(0, line.find('=')));
  return keys;
}

// What a source names as a text, and what it begins such names with: "tWare_" + name.
void CollectKeys(const std::string& source, Keys& whole, Keys& begun) {
  // The cast matters: isalnum is undefined for negative values, which a char of a UTF-8 text can
  // have.
  const auto isKeyLetter = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '.'; };
  for (size_t at = source.find("\"t"); at != source.npos; at = source.find("\"t", at + 1)) {
    // Reading at the very end is allowed: a string gives a null character there, which also stops
    // the loop below.
    const char second = source[at + 2];
    if (!std::isupper(static_cast<unsigned char>(second)) && !std::isdigit(static_cast<unsigned char>(second)) &&
        second != '_')
      continue;
    size_t end = at + 2;
    while (isKeyLetter(source[end])) ++end;
    if (source[end] != '"') continue;
    const size_t next = source.find_first_not_of(" \n", end + 1);
    // "tWare_" is a beginning because of its last character, and "tWare" + name because of the
    // plus, even on the next line. "tWare" followed by a comma is whole.
    const bool goesOn = source[end - 1] == '_' || (next != source.npos && source[next] == '+');
    (goesOn ? begun : whole).insert(source.substr(at + 1, end - at - 1));
  }
}

// Those of the examples in comments, too: people copy them.
TEST(TextKeys, EachOneInTheSourcesHasAnEnglishText) {
  Keys whole, begun;
  CollectKeys(ReadAll(engine::ProjectFolder() + "/ARCHITECTURE.md"), whole, begun);
  for (const auto& file : std::filesystem::recursive_directory_iterator(engine::ProjectFolder() + "/src"))
    if (file.is_regular_file()) CollectKeys(ReadAll(file), whole, begun);
  begun.erase("tTranslationInProgress_");  // only where a language needs a notice of its own
  whole.erase("tQStealCargoEscort");       // the id of a fleet, which saves hold

  const Keys english = KeysOf("EN");
  // Guards against a search that finds next to nothing and so has nothing to complain about.
  EXPECT_GT(whole.size(), 100u);
  for (const std::string& key : whole) EXPECT_TRUE(english.contains(key)) << key;
  for (const std::string& start : begun) {
    // The keys are sorted, so if one begins with this start, the first key not below it does.
    const auto next = english.lower_bound(start);
    EXPECT_TRUE(next != english.end() && next->starts_with(start)) << start;
  }
}

// Takes its first set by value, so the caller's stays whole.
Keys Without(Keys keys, const Keys& others) {
  std::erase_if(keys, [&](const std::string& key) { return others.contains(key); });
  return keys;
}

// Compared both ways: a key that only a translation has is an error as well.
TEST(TextKeys, EveryLanguageHasThemAll) {
  const Keys english = KeysOf("EN");
  for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false)) {
    const Keys present = KeysOf(language.languageCode);
    EXPECT_THAT(Without(english, present), testing::IsEmpty()) << "lacking in " << language.name;
    EXPECT_THAT(Without(present, english), testing::IsEmpty()) << "in " << language.name << " only";
  }
}

}  // namespace
}  // namespace game
