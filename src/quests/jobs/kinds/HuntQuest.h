// A job about several enemy fleets, which is won when none of them is left.
#pragma once

#include "quests/jobs/QuestBase.h"

namespace game {

class HuntQuest : public QuestBase {
 public:
  bool IsFinished() override;
  bool IsFleetObjective(const Fleet& f) const override;
  void Cancel() override;
  int GetReputation() const override { return FleetCount(); }

 protected:
  explicit HuntQuest(QType type) : QuestBase(type, eNation::security) {}

  bool PlanFleets(const std::string& prefix, int count);  // false when the star system has no room for them
  int FleetCount() const { return int(fleetsID.size()); }

  Ids fleetsID;
};

}  // namespace game
