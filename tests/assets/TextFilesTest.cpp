/*
 * Reads the localization files character by character and collects those that the default font
 * lacks in normal or bold, with the font set to each file's language first. The set names a
 * missing letter once, however often it occurs.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "base/ProjectFolder.h"
#include "base/Utf8.h"
#include "graphics/letters/Font.h"

namespace engine {
namespace {

// Text files are named loc, a campaign or nothing, and the language's two letters.
TEST(TextFiles, EveryLetterShowsInItsLanguage) {
  int files = 0;
  for (const auto& entry : std::filesystem::directory_iterator(engine::ProjectFolder() + "/assets/Localization")) {
    const std::string name = entry.path().stem();
    if (entry.path().extension() != ".txt" || !name.starts_with("loc")) continue;
    ++files;
    Font::SetLanguage(name.substr(name.size() - 2));
    std::ifstream stream(entry.path(), std::ios::binary);
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    std::set<char32_t> missing;
    for (std::string_view rest = text; !rest.empty();) {
      // Takes the character off the front of the rest, which is what ends this loop.
      const char32_t letter = TakeCharacter(rest);
      for (const FontStyle style : {FontStyle::normal, FontStyle::bold}) {
        if (letter != '\n' && !Font::Default()->Has(letter, style)) missing.insert(letter);
      }
    }
    EXPECT_THAT(missing, testing::IsEmpty()) << name;
  }
  // If the files were moved or renamed, the loop would find nothing and the test would pass
  // without this.
  EXPECT_GE(files, 16);
}

}  // namespace
}  // namespace engine
