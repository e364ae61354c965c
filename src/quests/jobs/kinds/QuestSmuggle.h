// A carrier of the syndicate waits at a lonely place for a ware, which the player has to find somewhere.
#pragma once

#include "quests/jobs/kinds/DeliveryQuest.h"

namespace game {

class QuestSmuggle : public DeliveryQuest {
 public:
  QuestSmuggle() : DeliveryQuest(QType::smuggle, eNation::syndicate) {}

  bool Generate() override;
  void Activate() override;
  void Close() override;
  void Cancel() override;
  std::string GetTitle() const override { return Describe("tQTitle_Smuggle"); }
  std::string GetQuestLog() const override { return Describe("tQLog_Smuggle"); }
  std::string GetDescription() const override { return Describe("tQ_Smuggle"); }

 private:
  std::vector<PlayerShipPtr> Carriers() const override;
  std::string Describe(const std::string& key) const;

  std::string fleetName = "Smuglers ship";  // not saved: from its first moment on the fleet carries it
};

}  // namespace game
