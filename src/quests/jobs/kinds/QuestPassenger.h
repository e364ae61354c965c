// A passenger wants to go to another station, and walks out at any third one. One in three has enemies waiting there,
// which brings a bonus.
#pragma once

#include "quests/jobs/kinds/PassageQuest.h"

namespace game {

class QuestPassenger : public PassageQuest {
 public:
  QuestPassenger() : PassageQuest(QType::passenger, eNation::transport) {}

  bool Generate() override;
  bool IsFinished() override;
  bool IsFleetObjective(const Fleet& f) const override;
  void Close() override;
  void Cancel() override;
  std::string GetTitle() const override { return Describe("tQTitle_Passenger", false); }
  std::string GetQuestLog() const override;
  std::string GetDescription() const override { return Describe("tQ_Passenger", false); }
  int GetReputation() const override { return addReward >= 1 ? 3 : 1; }

 private:
  void PromiseBonus();
  void FailQuest();
};

}  // namespace game
