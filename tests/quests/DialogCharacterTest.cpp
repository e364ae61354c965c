/*
 * Loads portraits by an eight-letter code, steps through the variants of a face, and reads a
 * campaign's own characters from its save string. These stand beside the built-in ones and go when
 * another string is loaded.
 */
#include <gtest/gtest.h>

#include "quests/characters/DialogCharacterList.h"

namespace game {
namespace {

TEST(DialogCharacterTest, PortraitsFallBackToTheLastVariant) {
  DialogCharacter pilot("#Pilot", "BA");
  ASSERT_TRUE(pilot.LoadTexture(0));
  // A short code is filled up with A.
  EXPECT_EQ(pilot.materialID, "BAAAAAAA");
  // Part 5 is the letter at index 6. Z lies past the last variant and is drawn back to L, the
  // twelfth letter.
  pilot.materialID = "BAAAAAZA";
  const engine::TexturePtr hair = pilot.LoadTexture(5);
  EXPECT_TRUE(hair);
  EXPECT_EQ(pilot.materialID, "BAAAAALA") << "there are twelve hairs";

  pilot.Previous(0);
  EXPECT_EQ(pilot.materialID[0], 'B') << "finished characters are not for building";
  for (int i = 0; i < 3; ++i) pilot.Next(0);
  EXPECT_EQ(pilot.materialID[0], 'C') << "the last set of heads";
}

TEST(DialogCharacterTest, CampaignsBringTheirOwnCharacters) {
  // A character takes three fields, so the lone "#Half" is left out.
  DialogCharacterList::LoadFromString("#Scout|BCDAAAAA|Scout|#Old_Trader|CAAAAAAB|Old Trader|#Half");
  EXPECT_EQ(DialogCharacterList::GetSaveString(), "#Scout|BCDAAAAA|Scout|#Old_Trader|CAAAAAAB|Old Trader");
  ASSERT_TRUE(DialogCharacterList::Get("#Old_Trader"));
  EXPECT_EQ(DialogCharacterList::Get("#Old_Trader")->ShownName(), "Old Trader");
  EXPECT_EQ(DialogCharacterList::Get("#FLIGHT_CONTROL")->ShownName(), "Flight control");
  DialogCharacterList::LoadFromString("");
  EXPECT_EQ(DialogCharacterList::GetSaveString(), "");
  EXPECT_FALSE(DialogCharacterList::Get("#Scout"));
  EXPECT_TRUE(DialogCharacterList::Get("#INFO"));
}

}  // namespace
}  // namespace game
