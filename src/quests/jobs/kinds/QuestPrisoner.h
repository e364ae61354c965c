// A prisoner has to go to another station. If the player has a name to lose, the syndicate turns up there and offers
// three times the pay for him: docking at its carrier sells him, which counts as a failure.
#pragma once

#include "quests/jobs/kinds/PassageQuest.h"

namespace game {

class QuestPrisoner : public PassageQuest {
 public:
  QuestPrisoner() : PassageQuest(QType::prisoner, eNation::security) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  bool IsFinished() override;
  bool IsFleetObjective(const Fleet& f) const override;
  void Close() override;
  void Cancel() override;
  std::string GetTitle() const override { return Describe("tQTitle_Prisoner", false); }
  std::string GetQuestLog() const override;
  std::string GetDescription() const override { return Describe("tQ_Prisoner", true); }
  std::string GetSaveString() const override;
  int GetReputation() const override { return 2; }

 private:
  static constexpr int reputationLost = 20;  // by the sale

  void PlanSurprise();
  void MakeOffer();
  void CreateNewDestFleet(const std::string& fname, const std::string& place) const;
  void FinishQuest2();  // the sale

  std::string newDestFleetID;  // the buyer; "" when there will be none
};

}  // namespace game
