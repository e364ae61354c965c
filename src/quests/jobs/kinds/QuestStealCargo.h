// An enemy transporter has to be destroyed before it arrives. Every second one has an escort.
#pragma once

#include "quests/jobs/kinds/ChaseQuest.h"

namespace game {

class QuestStealCargo : public ChaseQuest {
 public:
  QuestStealCargo() : ChaseQuest(QType::stealCargo) { goldReward = 100; }  // always, so it is not saved

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  bool IsFinished() override;
  void Close() override { Succeed("tD_QEnd_StealCargo", GetReward(), GetReputation()); }
  std::string GetTitle() const override;
  std::string GetQuestLog() const override;
  std::string GetDescription() const override;
  std::string GetSaveString() const override;
  int GetReputation() const override { return escortFleetID.empty() ? 1 : 2; }
};

}  // namespace game
