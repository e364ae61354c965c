/*
 * Checks how a script, one string in which a head names the speaker of the text below it, is read
 * into lines, written back and given another speaker.
 */
#include <gtest/gtest.h>

#include "logic/campaigns/DialogueScript.h"

namespace game {
namespace {

using ScriptLines = std::vector<DialogueScript::Line>;

TEST(DialogueScript, AHeadBeginsAtEachSignOutsideATag) {
  const std::pair<const char*, ScriptLines> cases[] = {
      {"", {}},
      {"no speaker", {}},
      {"#INFO\nHello\n#0\r\n Hi\nyou \n", {{"#INFO", "Hello"}, {"#0", "Hi\nyou"}}},
      {"#A\n<color=#FF0000>red</color>\n", {{"#A", "<color=#FF0000>red</color>"}}},
      {"#A\n1 < 2\n#B\n3 > 2\n", {{"#A", "1 < 2"}, {"#B", "3 > 2"}}},
      {"#A\n< <b>#B</b> <color=#FF0000>\n", {{"#A", "< <b>"}, {"#B</b> <color=#FF0000>", ""}}},
      {"#A\nsee #5\nmore\n", {{"#A", "see"}, {"#5", "more"}}},
      {"#A\ntext\n#B", {{"#A", "text\n#B"}}}};
  for (const auto& [script, lines] : cases) EXPECT_EQ(DialogueScript::Read(script), lines) << script;
}

TEST(DialogueScript, WhatIsWrittenCannotCutItsStoreOrBeginAHead) {
  // The separators | and @ go, and so does a # outside a whole colour tag. #A, of whose text
  // nothing is written, loses its head as well.
  EXPECT_EQ(DialogueScript::Write({{"#INFO", " a|b@c #1 <color=#00FF00>x <color=#0\n"}, {"#A", "守"}, {"#0", "ok"}}),
            "#INFO\nabc 1 <color=#00FF00>x <color=0\n#0\nok\n");
  EXPECT_EQ(DialogueScript::WithoutSeparators("#<color=#0", true), "<color=#0");
}

TEST(DialogueScript, RenamingTakesWholeHeadsOnly) {
  // #Old_Tom also begins #Old_Tomas; a plain replacement of text would make #Timas of it.
  EXPECT_EQ(DialogueScript::RenameSpeaker("#Old_Tom\nHi\n#Old_Tomas\nHo\n#Old_Tom\nBye\n", "#Old_Tom", "#Tim"),
            "#Tim\nHi\n#Old_Tomas\nHo\n#Tim\nBye\n");
}

}  // namespace
}  // namespace game
