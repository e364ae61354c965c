/*
 * Takes UTF-8 text apart one character at a time and puts it together again, and shows how damaged
 * bytes are counted.
 */
#include <gtest/gtest.h>

#include "base/Utf8.h"

namespace engine {
namespace {

TEST(Utf8, CharactersComeBackAsTheyWent) {
  const std::string text = "aé中🚀";
  std::string copy;
  for (std::string_view rest = text; !rest.empty();) AppendCharacter(copy, TakeCharacter(rest));
  EXPECT_EQ(text, copy);
  // The four characters take 1, 2, 3 and 4 bytes, ten bytes in all.
  EXPECT_EQ(4u, CountCharacters(text));
}

TEST(Utf8, DamagedBytesAreOneCharacterEach) {
  for (const std::string_view damaged : {"\xE4\xB8", "\xC0\xAF", "\xED\xA0\x80", "\xF8z"}) {
    std::string_view rest = damaged;
    EXPECT_EQ(kNoCharacter, TakeCharacter(rest));
    // One byte is used up whatever follows it, so after "\xF8z" the z is still there to be read.
    EXPECT_EQ(damaged.size() - 1, rest.size());
  }
}

}  // namespace
}  // namespace engine
