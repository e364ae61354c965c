// Enemies have settled at lonely places of the star system, and wait there to be destroyed.
#pragma once

#include "quests/jobs/kinds/HuntQuest.h"

namespace game {

class QuestEliminate : public HuntQuest {
 public:
  QuestEliminate() : HuntQuest(QType::eliminate) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  void Close() override { Succeed("tD_QEnd_Eliminate", GetReward(), 1); }
  std::string GetTitle() const override { return Describe("tQTitle_Eliminate_"); }
  std::string GetQuestLog() const override { return Describe("tQLog_Eliminate_"); }
  std::string GetDescription() const override { return Describe("tQ_Eliminate_"); }
  std::string GetSaveString() const override;
  int GetReputation() const override { return ver == fighters ? 1 : 2; }

 private:
  enum Variant { fighters = 1, base, severalFleets, warship };  // their texts end in these numbers

  void AddBigShip(Fleet& target) const;
  std::string Describe(const std::string& keyStart) const;

  int ver = fighters;
};

}  // namespace game
