// The player's experience and the skills bought with it: they lower prices, raise rewards and damage, save fuel.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eSkill, criticalStrike, lowerSpread, jobReward, fuelConsumption, stealth, plasmaDamage, upgradePrice,
           ammoPrice, shipPrice, repairPrice, num)

class Skills {
 public:
  static void Init();

  static int GetLevel();
  static int GetMaxLevel() { return 40; }
  static int GetExperienceForLevel(int l) { return l * (l + 1); }
  static int GetExperience();     // gained within the present level
  static int GetMaxExperience();  // that the present level takes
  static void AddExperience(int i) { experience += i; }
  static void AddExperienceNotFromBattle();

  static int GetAllSkillsCount();
  static int GetSkillPoints();  // not yet spent
  static int Get(eSkill s) { return skills[size_t(s)]; }
  static int GetMax(eSkill s);
  static float GetProgress(eSkill s);
  static int GetValue(eSkill s);
  static int GetNextValue(eSkill s);  // after one more level; ask only below the maximum
  static bool CanUpgrade(eSkill s);
  static int GetRequiredLevel(eSkill s) { return Get(s) * 3; }
  static void Upgrade(eSkill s);

  static int ModifyShipPrice(int price);
  static int ModifyRepairPrice(int price);
  static int ModifyUpgradePrice(int price);
  static float ModifyAmmoPrice(float price);
  static float IncreaseEnergeticDamage(float damage);
  static int GetModifiedQuestReward(int i);
  static bool DoesCriticalStrike();

  static std::string GetLevelText();
  static std::string GetExperienceText();
  static std::string GetSkillPointText();

  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::array<int, size_t(eSkill::num)> skills{};
  static inline int experience = 0;
};

}  // namespace game
