// A convoy flies from one station to another, and enemy fleets fly to the convoy. Won when it arrives or they are
// gone; lost when one of them reaches it while the player is elsewhere.
#pragma once

#include "quests/jobs/kinds/HuntQuest.h"

namespace game {

class QuestEscort : public HuntQuest {
 public:
  QuestEscort() : HuntQuest(QType::escort) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  bool IsFinished() override;
  void Close() override;
  void Cancel() override;
  std::string GetTitle() const override;
  std::string GetQuestLog() const override;
  std::string GetDescription() const override;
  std::string GetSaveString() const override;

  FleetPtr GetMostDangerousFleet() const;  // the attacker nearest to the convoy

 private:
  void SendConvoy() const;
  std::vector<FleetPtr> LivingAttackers() const;
  bool QuestFailed(Fleet& fp);
  void FailQuest(const std::string& fleetName);

  std::string protectFleetID;  // the convoy
  std::string fleetNameSaved;
  std::string startFleetID;  // not saved: needed only until the convoy sets out
  std::string destignationFleetID;
};

}  // namespace game
