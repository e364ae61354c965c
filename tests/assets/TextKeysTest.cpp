#include <filesystem>
#include <fstream>
#include <regex>

#include "base/ProjectFolder.h"
#include "base/Text.h"
#include "core/GameConfig.h"

namespace game {
namespace {

using Keys = std::set<std::string>;

std::string ReadAll(const std::filesystem::path& path) {
  std::ifstream stream(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

Keys KeysOf(const std::string& language) {
  Keys keys;
  const std::string text = GameConfig::GetLanguageData(language);
  for (const std::string_view line : engine::Split(std::string_view(text), '\n'))
    if (line.starts_with('t') && line.find('=') != line.npos) keys.emplace(line.substr(0, line.find('=')));
  return keys;
}

// What the sources name as a text, and what they begin such names with: "tWare_" + name.
void CollectKeys(const std::string& source, Keys& whole, Keys& begun) {
  static const std::regex kLiteral(R"re("(t[A-Z_0-9][A-Za-z0-9_.]*)"(\s*\+)?)re");
  for (std::sregex_iterator found(source.begin(), source.end(), kLiteral), end; found != end; ++found)
    ((*found)[2].matched ? begun : whole).insert((*found)[1]);
}

TEST(TextKeys, EachOneInTheSourcesHasAnEnglishText) {
  Keys whole, begun;
  for (const auto& file : std::filesystem::recursive_directory_iterator(engine::ProjectFolder() + "/src"))
    if (file.path().extension() == ".cpp") CollectKeys(ReadAll(file), whole, begun);
  begun.erase("tTranslationInProgress_");  // only where a language needs a notice of its own

  const Keys english = KeysOf("EN");
  EXPECT_GT(whole.size(), 100u);
  for (const std::string& key : whole) EXPECT_TRUE(english.contains(key)) << key;
  for (const std::string& start : begun) {
    const auto next = english.lower_bound(start);
    EXPECT_TRUE(next != english.end() && next->starts_with(start)) << start;
  }
}

TEST(TextKeys, EveryLanguageHasThemAll) {
  const Keys english = KeysOf("EN");
  for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false))
    EXPECT_EQ(english, KeysOf(language.languageCode)) << language.name;
}

}  // namespace
}  // namespace game
