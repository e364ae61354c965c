// Enemy fleets fly to the station that gives the job. They can be met on the way or at its door; it cannot fail.
#pragma once

#include "quests/jobs/kinds/HuntQuest.h"

namespace game {

class QuestProtect : public HuntQuest {
 public:
  QuestProtect() : HuntQuest(QType::protect) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  void Close() override { Succeed("tD_QEnd_Protect", GetReward(), 1); }
  std::string GetTitle() const override;
  std::string GetQuestLog() const override;
  std::string GetDescription() const override;
  std::string GetSaveString() const override;

 private:
  std::string protectFleetID;
};

}  // namespace game
