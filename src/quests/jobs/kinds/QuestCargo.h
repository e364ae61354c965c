// Another station waits for a ware, of which the shop here gets some in.
#pragma once

#include "quests/jobs/kinds/DeliveryQuest.h"

namespace game {

class QuestCargo : public DeliveryQuest {
 public:
  QuestCargo() : DeliveryQuest(QType::cargo, eNation::transport) {}

  bool Generate() override;
  void Activate() override;
  bool IsFinished() override;
  void Close() override { Deliver("tD_QEnd_Cargo"); }
  void Cancel() override {}  // it has no fleets
  std::string GetTitle() const override { return Describe("tQTitle_Cargo"); }
  std::string GetQuestLog() const override { return Describe("tQLog_Cargo"); }
  std::string GetDescription() const override { return Describe("tQ_Cargo"); }

 private:
  std::vector<PlayerShipPtr> Carriers() const override;
  std::string Describe(const std::string& key) const;
};

}  // namespace game
