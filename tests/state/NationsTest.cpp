/*
 * Checks which nations exist and how they are named, who is at war with whom, and how they regard
 * the player. Relations and reputation hang together: war or peace with the player moves the
 * reputation, while relations between other nations are only recorded.
 */
#include "state/nations/Nations.h"
#include "state/nations/Relations.h"
#include "state/nations/Reputation.h"

namespace game {
namespace {

TEST(Nations, FlagsAreReadAsFarAsTheTextGoes) {
  // Black's flag is the fourth, the x. Green's is the fifth, behind the end of the text, and so is
  // left alone. The empty text below reaches no flag, which is why black stays gone.
  Nations::LoadFromString("OOOx");
  EXPECT_FALSE(Nations::Exist(eNation::black));
  EXPECT_TRUE(Nations::Exist(eNation::green));
  Nations::LoadFromString("");
  EXPECT_FALSE(Nations::Exist(eNation::black));
  Nations::LoadFromString("OOOOOOOOOOOOOOxx");
  EXPECT_EQ(Nations::GetSaveString(), "OOOOOOOOOOOOOO");
}

TEST(Nations, ANameOfTheCampaignNeverBreaksTheSave) {
  // All three characters separate values somewhere in a save, so each turns into a space.
  Nations::SetName(eNation::black, "Black;Sun|of@9");
  const std::string saved = Nations::GetSaveString();
  EXPECT_EQ(saved.find(';'), std::string::npos);
  Nations::Reset();
  Nations::LoadFromString(saved);
  EXPECT_EQ(Nations::GetName(eNation::black), "Black Sun of 9");
  Nations::SetName(eNation::black, "");
  EXPECT_NE(Nations::GetName(eNation::black), "Black Sun of 9");
}

TEST(Relations, ReputationFollowsWarAndPeaceWithThePlayer) {
  Reputation::Set(eNation::red, 60);
  Relations::SetRelation(eNation::player, eNation::red, eRelation::war);
  EXPECT_EQ(Reputation::Get(eNation::red), 0);
  EXPECT_TRUE(Relations::HasEnemy(eNation::player));
  EXPECT_EQ(Relations::GetRandomEnemyOf(eNation::player), eNation::red);

  // The pair is given the other way round and must still be found. Peace lifts the reputation from
  // 0 to 1, the lowest that isn't hostile.
  Relations::SetRelation(eNation::red, eNation::player, eRelation::neutral);
  EXPECT_EQ(Reputation::Get(eNation::red), 1);
  EXPECT_FALSE(Relations::HasEnemy(eNation::player));
  // One entry: nations 0 and 7, relation 0. Peace keeps the entry, and the next war overwrites it,
  // so the count stays 1.
  EXPECT_EQ(Relations::GetSaveString(), "R|1|0|7|0|");

  Relations::SetRelation(eNation::black, eNation::green, eRelation::war);  // takes the place that fell free
  EXPECT_EQ(Relations::GetSaveString(), "R|1|3|4|1|");

  Reputation::Set(eNation::green, 55);
  // There was no war to end, so neither the reputation changes nor is an entry added.
  Relations::SetRelation(eNation::player, eNation::green, eRelation::neutral);
  EXPECT_EQ(Reputation::Get(eNation::green), 55);
  EXPECT_EQ(Relations::GetSaveString(), "R|1|3|4|1|");
}

TEST(Reputation, StaysBetweenHostileAndBest) {
  Reputation::Add(eNation::concordia, -250);
  EXPECT_EQ(Reputation::Get(eNation::concordia), 0);
  Reputation::Add(eNation::concordia, 500);
  EXPECT_EQ(Reputation::Get(eNation::concordia), 100);
  Reputation::Set(eNation::num, 5);  // no nation
  EXPECT_EQ(Reputation::Get(eNation::num), 0);
}

}  // namespace
}  // namespace game
