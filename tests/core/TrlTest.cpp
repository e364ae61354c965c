/*
 * Checks how Trl parses language text, fills in parameters, and picks and switches the language.
 * The parsing and formatting tests talk to Trl directly. The tests of a game start run each start
 * through InOwnProcess, so that a language settled in one start is not still in memory in the
 * next. What passes between such starts goes through the store, which is how a remembered choice
 * shows.
 */
#include "OwnProcess.h"
#include "base/Log.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {
namespace {

using engine::Store;

TEST(Trl, ReadsLanguageFiles) {
  engine::Log::SetPrinting(false);
  Trl::Init();
  const struct {
    const char *file, *key, *text;
  } kCases[] = {
      {"tA=one", "tA", "one"},
      {"\ufefftA=one\r\ntB=two", "tB", "two"},
      {"tA  =  two blanks", "tA", " two blanks"},
      {"tA=trailing  \r\n", "tA", "trailing"},
      {"tA=trailing  \n", "tA", "trailing  "},
      {"tA=a=b", "tA", "a=b"},
      {"tA=no\u00a0break", "tA", "no break"},
      {"tA=first\n second\n \n third", "tA", "first\nsecond\n\nthird"},
      {"tA=first\nXsecond", "tA", "first\nsecond"},
      {"tA=first\nthis is lost\n second", "tA", "first\nsecond"},
      {"tA=first\n// note\n[Section]  \n\n second", "tA", "first\nsecond"},
      {"tA=first\n [not a section]", "tA", "first\n[not a section]"},
      {"tA=first\ntA=second", "tA", "second"},
      {" lost\ntA=one", "", "\nlost"},
  };
  // A line starting with a blank continues the text above, and its first character is dropped
  // whatever it is, so "Xsecond" gives "second". A line that starts like a key but has no "=" is
  // lost. Blanks at the end go before \r\n but stay before a bare \n. A continuation without a key
  // above it lands under the empty key.
  for (const auto& [file, key, text] : kCases) {
    Trl::SetLanguageFromText("EN", file, true);
    EXPECT_EQ(text, Trl::Get(key)) << file;
  }
}

TEST(Trl, FillsParametersIn) {
  Trl::AddKey("tTest", "{1} {{x}} {0} {2}{");
  // Parameter 1 is itself a key, so it is translated to "Yes". Doubled braces become single ones,
  // while {2}, which has no parameter, and the lone brace stay as written.
  EXPECT_EQ("Yes {x} 5 {2}{", Trl::GetFormat("tTest", "5", "tUI_Yes"));
  EXPECT_EQ("tNobodyHasThis", Trl::GetFormat("tNobodyHasThis", "5"));
  EXPECT_FALSE(Trl::Has("tNobodyHasThis"));
}

// The stored choice, the device's language now and at the last start, and what the game then speaks.
TEST(Trl, ChoosesTheLanguage) {
  const struct {
    const char *device, *chosen, *before, *expected;
  } kCases[] = {{"en", "", "", "EN"},     {"de", "", "", "DE"},     {"ja", "", "", "JP"},    {"th", "", "", "EN"},
                {"de", "FR", "DE", "FR"}, {"de", "FR", "PL", "DE"}, {"de", "XX", "DE", "EN"}};
  // A stored choice holds while the device's language is the same as at the last start: de, FR, DE
  // gives FR. With PL before, the device has changed, so German wins. Unknown languages, on the
  // device or in the store, end in EN.
  for (const auto& [device, chosen, before, expected] : kCases) {
    InOwnProcess([=] {
      setenv("LANG", device, 1);
      unsetenv("LANGUAGE");
      if (*chosen) Store::Plain().SetText("Language", chosen);
      if (*before) Store::Plain().SetText("LastSystemLanguageID", before);
      EXPECT_EQ(expected, Trl::GetLanguage()) << device << " " << chosen << " " << before;
      EXPECT_EQ(expected, Store::Plain().GetText("Language"));
    });
  }
}

// As the option --language does for one start.
TEST(Trl, WhatStandsInForTheDevicesLanguageIsNotRememberedAndGivesWayToAChoice) {
  setenv("LANG", "en", 1);
  unsetenv("LANGUAGE");
  const auto expectLanguage = [](const char* expected, const char* standIn = "") {
    InOwnProcess([=] {
      engine::Device::SetLanguage(standIn);
      EXPECT_EQ(expected, Trl::GetLanguage());
    });
  };
  expectLanguage("DE", "de");
  expectLanguage("EN");
  expectLanguage("DE", "de");
  // Chosen in a process of its own, so the next two starts can know PL through the store alone.
  InOwnProcess([] { Trl::SetLanguage("PL"); });
  expectLanguage("PL", "de");
  expectLanguage("PL");
}

TEST(Trl, SwitchesTheLanguage) {
  EXPECT_EQ("Settings", Trl::Get("tUI_Settings"));
  Trl::SetLanguage("JP");
  // Japanese turns both line break flags on, and going back to English must clear them again.
  EXPECT_TRUE(MUI_data::lineBreakCH && MUI_data::dontRemoveLineBreaks);
  EXPECT_NE("Settings", Trl::Get("tUI_Settings"));
  Trl::SetLanguage("XX");  // there is none
  EXPECT_EQ("JP", Trl::GetLanguage());
  Trl::SetLanguage("EN");
  EXPECT_FALSE(MUI_data::lineBreakCH || MUI_data::dontRemoveLineBreaks);
  EXPECT_EQ("Settings", Trl::Get("tUI_Settings"));
}

}  // namespace
}  // namespace game
