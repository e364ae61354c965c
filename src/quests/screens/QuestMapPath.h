// The line on the star map from the player to the fleet that the running job is about.
#pragma once

#include "universe/screens/FleetMapPath.h"

namespace game {

class QuestMapPath : public FleetMapPath {
  BEHAVIOUR(QuestMapPath, FleetMapPath)

 public:
  static FleetPtr FindQuestFleetNearestToPlayer();  // for an escort: the enemy nearest to the convoy

 private:
  FleetPtr FindTarget() const override { return FindQuestFleetNearestToPlayer(); }
};

}  // namespace game
