/*
 * Feeds single lines and version strings to the static functions of GameConfig, then plants whole
 * configurations in the save storage and checks what the lookups answer. The storage key
 * GameConfig is the state these tests share with the code under test, so the text is put there
 * before the first lookup. Whether it is used depends on its ConfigVersion: the second last test
 * stores one above the program's version, the last one stores an equal one.
 */
#include "base/Log.h"
#include "core/services/GameConfig.h"
#include "core/services/SaveWrapper.h"
#include "data/Store.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// A slash ends a value, so "a/b" gives "a", but a web address, even with its scheme in capitals,
// is kept whole together with what follows it. Only the first equals sign divides the line, and a
// byte order mark in front is dropped. An empty value still makes an entry, while a line without
// an equals sign makes none.
TEST(GameConfig, ReadsLines) {
  engine::Log::SetPrinting(false);
  const struct {
    const char *line, *key, *value;  // no key: the line is skipped
  } kCases[] = {{"Key=a/b", "Key", "a"},
                {"  Key = x // note\r", "Key", "x"},
                {"Key=HTTPS://a.example/b // c", "Key", "HTTPS://a.example/b // c"},
                {"Key=a=b", "Key", "a=b"},
                {"Key=", "Key", ""},
                {"\ufeffKey=1", "Key", "1"},
                {"// Key=1", nullptr, nullptr},
                {"/ Key=1", nullptr, nullptr},
                {"Key", nullptr, nullptr},
                {"   ", nullptr, nullptr}};
  for (const auto& [line, key, value] : kCases) {
    // Skipped lines have null pointers in the table, which must not reach Pair, where they would
    // be compared with strings.
    if (key) {
      EXPECT_THAT(GameConfig::Parse(line), ElementsAre(Pair(key, value))) << line;
    } else {
      EXPECT_THAT(GameConfig::Parse(line), IsEmpty()) << line;
    }
  }
}

// The long number gives each part after the first two decimal digits, the short one a single
// digit: 2.1 becomes 2 * 1000000 + 1 * 10000 = 2010000, and 2 * 1000 + 1 * 100 = 2100. Results too
// large are held at the limit, as the short 40 * 1000 is at 0x7fff. A part that is no number
// counts as 0, but a fifth part makes the whole version 0.
TEST(GameConfig, NumbersVersions) {
  engine::Log::SetPrinting(false);
  const struct {
    const char* version;
    int number, shortNumber;
  } kCases[] = {{"", 0, 0},
                {"1.0.0.3", 1000003, 1003},
                {" 1. 2 ", 1020000, 1200},
                {"2.1", 2010000, 2100},
                {"9.9.9.9", 9090909, 9999},
                {"40", 40000000, 0x7fff},
                {"1.2.3.4.5", 0, 0},
                {"1.x", 1000000, 1000},
                {"9999999.0", INT32_MAX, 0x7fff}};
  for (const auto& [version, number, shortNumber] : kCases) {
    EXPECT_EQ(number, GameConfig::GetVersionNumber(version)) << version;
    EXPECT_EQ(shortNumber, GameConfig::GetVersionNumberShort(version)) << version;
  }
}

constexpr const char* kNewer = R"(gameid=Thalvoren
ConfigVersion=1.0.0.1
Number=2
Word=yes
Half=0.5
Row=a
row=b
loc=locDE.txt 1.0 Alt_Deutsch Auf Deutsch  umstellen?
loc=locFR.txt 1.0 Francais
loc=locPOL.txt 1.0 Polski Tak lub nie?
loc-=locIT.txt 1.0 Italiano Presto qui?
)";

TEST(GameConfig, AnswersFromTheNewerOfTwo) {
  engine::Log::SetPrinting(false);
  SaveWrapper::SetString("GameConfig", kNewer);
  EXPECT_EQ("Thalvoren", GameConfig::GetConfigValue("GameID"));
  EXPECT_EQ("1.0.0.0", GameConfig::GetApplicationVersion());  // of the program, not of the file
  // Any text will not do for true: the number 2 does, the word "yes" does not.
  EXPECT_TRUE(GameConfig::GetConfigValueAsBool("Number"));
  EXPECT_FALSE(GameConfig::GetConfigValueAsBool("Word"));
  EXPECT_EQ(0.5f, GameConfig::GetConfigValueAsFloat("Half"));
  // A repeated key collects its values in the order of the lines, and neither the exact lookup nor
  // the one by prefix minds the case.
  EXPECT_THAT(GameConfig::GetConfigValues("Row"), ElementsAre("a", "b"));
  EXPECT_THAT(GameConfig::GetConfigKeysAndValuesStartingWith("RO").array2, ElementsAre("a", "b"));

  // Two of the four entries are listed, and passing false also leaves out the one that is only
  // available soon. Underscores in a name turn into spaces, and the double space in the question
  // shrinks to one.
  const auto languages = GameConfig::GetLocalizationsInfo(true);
  ASSERT_EQ(2u, languages.size());
  EXPECT_EQ("DE", languages[0].languageCode);
  EXPECT_EQ("Alt Deutsch", languages[0].name);
  EXPECT_EQ("Auf Deutsch umstellen?", languages[0].changeLanguageQuestion);
  EXPECT_TRUE(languages[1].availableSoon);
  EXPECT_EQ(1u, GameConfig::GetLocalizationsInfo(false).size());
}

TEST(GameConfig, DropsDownloadsThatAreNoLongerNewer) {
  engine::Log::SetPrinting(false);
  SaveWrapper::SetString("GameConfig", "GameID=Thalvoren\nConfigVersion=1.0.0.0\nOld=1");
  engine::Store::Plain().SetText("locDE", "tUI_Yes=Jawohl");
  engine::Store::Plain().SetText("locDE_ver", "0.9");
  // This lookup does the work: it finds the stored version equal to the program's, which is not
  // enough, and removes both the configuration and the downloaded language. The checks below
  // depend on it having run.
  EXPECT_FALSE(GameConfig::HaveConfigValue("Old"));
  EXPECT_FALSE(SaveWrapper::HasKey("GameConfig"));
  EXPECT_FALSE(engine::Store::Plain().Has("locDE") || engine::Store::Plain().Has("locDE_ver"));
}

}  // namespace
}  // namespace game
