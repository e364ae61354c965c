// A passenger ship was taken. The fighters that guard it have to be destroyed before it arrives.
#pragma once

#include "quests/jobs/kinds/ChaseQuest.h"

namespace game {

class QuestRansom : public ChaseQuest {
 public:
  QuestRansom() : ChaseQuest(QType::ransom) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  bool IsFinished() override;
  void Close() override { Succeed("tD_QEnd_Ransom", GetReward(), GetReputation()); }
  std::string GetTitle() const override;
  std::string GetQuestLog() const override;
  std::string GetDescription() const override;
  std::string GetSaveString() const override;
};

}  // namespace game
