/*
 * Holds the player's experience and one level for each skill; other figures are worked out from
 * these when asked for. The player's level follows from experience, and the points left to spend
 * are that level minus the skill levels bought. Prices, energy damage and quest rewards are
 * changed by a percentage from the table.
 */
#include "state/player/Skills.h"

#include "base/Numbers.h"
#include "base/Random.h"
#include "core/services/Trl.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

constexpr int kMaxLevel = 4;
constexpr int kSkills = int(eSkill::num);
// Rows follow the order of eSkill, since the skill's number picks the row; level 1 is column 0.
constexpr int kValues[kSkills][kMaxLevel] = {
    // at levels 1 to 4
    {1, 2, 3, 4},      // criticalStrike
    {1, 2, 3, 4},      // lowerSpread
    {5, 9, 15, 20},    // jobReward
    {5, 10, 15, 20},   // fuelConsumption
    {6, 12, 20, 30},   // stealth
    {10, 20, 30, 40},  // plasmaDamage
    {10, 18, 25, 30},  // upgradePrice
    {9, 17, 22, 25},   // ammoPrice
    {5, 8, 10, 15},    // shipPrice
    {8, 15, 21, 25},   // repairPrice
};

int Reduced(int price, eSkill by) {
  // Multiplied in 64 bits, so a high price cannot overflow, and rounded down: 5 percent off 99
  // gives 94.
  return int(int64_t(100 - Skills::GetValue(by)) * price / 100);
}

std::string Highlighted(const std::string& key, const std::string& value) {
  return Trl::Get(key) + " <color=white><b><size=39>" + value + "</size></b></color>";
}

}  // namespace

void Skills::Init() {
  skills.fill(0);
  experience = 0;
}

int Skills::GetLevel() {
  // Level 1 needs 2 points, level 2 needs 6 and level 3 needs 12, so 7 points give level 2.
  int level = 0;
  while (level < GetMaxLevel() && experience >= GetExperienceForLevel(level + 1)) ++level;
  return level;
}

int Skills::GetExperience() {
  return experience - GetExperienceForLevel(GetLevel());
}
int Skills::GetMaxExperience() {
  // The gap between two thresholds: level 2 lasts from 6 to 12, which is 6.
  return 2 * GetLevel() + 2;
}
void Skills::AddExperienceNotFromBattle() {
  // Gives 1 up to level 9, 2 from level 10 to 14, and 3 from level 15.
  experience += std::clamp(GetLevel() / 5, 1, 3);
}

int Skills::GetAllSkillsCount() {
  int sum = 0;
  for (const int level : skills) sum += level;
  return sum;
}

int Skills::GetSkillPoints() {
  return GetLevel() - GetAllSkillsCount();
}
int Skills::GetMax(eSkill) {
  return kMaxLevel;
}
float Skills::GetProgress(eSkill s) {
  return float(Get(s)) / float(GetMax(s));
}
int Skills::GetValue(eSkill s) {
  return Get(s) == 0 ? 0 : kValues[int(s)][Get(s) - 1];
}
int Skills::GetNextValue(eSkill s) {
  return kValues[int(s)][std::min(Get(s), kMaxLevel - 1)];
}
bool Skills::CanUpgrade(eSkill s) {
  return Get(s) < GetMax(s);
}
void Skills::Upgrade(eSkill s) {
  // Only the maximum is checked here, neither unspent points nor GetRequiredLevel.
  if (CanUpgrade(s)) ++skills[size_t(s)];
}

int Skills::ModifyShipPrice(int price) {
  return Reduced(price, eSkill::shipPrice);
}
int Skills::ModifyRepairPrice(int price) {
  return Reduced(price, eSkill::repairPrice);
}
int Skills::ModifyUpgradePrice(int price) {
  return Reduced(price, eSkill::upgradePrice);
}
float Skills::ModifyAmmoPrice(float price) {
  return float(100 - GetValue(eSkill::ammoPrice)) * price / 100;
}
float Skills::IncreaseEnergeticDamage(float damage) {
  return float(GetValue(eSkill::plasmaDamage) + 100) * damage / 100;
}
int Skills::GetModifiedQuestReward(int i) {
  return engine::ToInt(float(int64_t(GetValue(eSkill::jobReward) + 100) * i) * 0.01f);
}
bool Skills::DoesCriticalStrike() {
  return Get(eSkill::criticalStrike) > 0 && engine::Random::Int(0, 100) < GetValue(eSkill::criticalStrike);
}

std::string Skills::GetLevelText() {
  return Highlighted("tLevel", std::to_string(GetLevel()));
}
std::string Skills::GetExperienceText() {
  const int level = GetLevel();
  if (level == GetMaxLevel()) return "";
  return Highlighted("tExperience", fmt::format("{}/{}", experience, GetExperienceForLevel(level + 1)));
}
std::string Skills::GetSkillPointText() {
  return Highlighted("tSkillPoints", std::to_string(GetSkillPoints()));
}

std::string Skills::GetSaveString() {
  std::string saved = fmt::format("{}|", experience);
  // One letter for a level: 0 is A and 4 is E.
  for (const int level : skills) saved += char('A' + level);
  return saved;
}

void Skills::LoadFromString(std::string_view s) {
  Init();
  const SaveFields fields(s, '|');
  if (fields.Count() < 2) return;
  experience = fields.Int(0);
  const std::string_view levels = fields.View(1);
  for (size_t i = 0; i < levels.size() && i < skills.size(); ++i) {
    // A level above 4 would make GetValue read past its row of the table. Skills without a letter
    // keep level 0, and letters beyond the last skill are ignored.
    if (levels[i] < 'A' || levels[i] > 'A' + kMaxLevel) throw DamagedSave("a skill has an unknown level");
    skills[i] = levels[i] - 'A';
  }
}

}  // namespace game
