/*
 * Checks how experience turns into levels and how skill levels change prices and rewards.
 */
#include "state/player/Skills.h"

namespace game {
namespace {

TEST(Skills, LevelsTakeMoreAndMoreExperience) {
  struct Case {
    int experience, level;
  };
  // Level n needs n * (n + 1) experience: 2, 6, 110 and, for the highest level 40, 1640.
  for (const Case& c : {Case{1, 0}, {2, 1}, {6, 2}, {110, 10}, {1639, 39}, {1640, 40}, {99999, 40}}) {
    Skills::Init();
    Skills::AddExperience(c.experience);
    EXPECT_EQ(Skills::GetLevel(), c.level) << c.experience;
  }
  EXPECT_EQ(Skills::GetExperienceText(), "");
}

TEST(Skills, LowerPricesAndRaiseRewards) {
  EXPECT_EQ(Skills::GetModifiedQuestReward(1000), 1000);
  // Each letter is a skill's level, A for 0 and E for 4. At level 4 a ship costs 15 % less: 999
  // becomes 849.15, cut to 849.
  Skills::LoadFromString("0|AAEAAAAAEE");
  EXPECT_EQ(Skills::ModifyShipPrice(999), 849);
  EXPECT_EQ(Skills::ModifyRepairPrice(100), 75);
  EXPECT_EQ(Skills::GetModifiedQuestReward(1000), 1200);
  // Level 4 is the highest, so this changes nothing and the sum stays 3 * 4.
  Skills::Upgrade(eSkill::shipPrice);
  EXPECT_EQ(Skills::Get(eSkill::shipPrice), 4);
  EXPECT_EQ(Skills::GetAllSkillsCount(), 12);
}

}  // namespace
}  // namespace game
