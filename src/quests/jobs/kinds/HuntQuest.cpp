/*
 * Plans enemy fleets as a list of ids, and later judges the hunt by whether those ids still belong
 * to living fleets. An empty list would count as won.
 */
#include "quests/jobs/kinds/HuntQuest.h"

#include "quests/jobs/QuestHelper.h"

namespace game {

bool HuntQuest::PlanFleets(const std::string& prefix, int count) {
  fleetsID = QuestHelper::NumberedIds(prefix, count);
  return QuestHelper::FindEmptySpaceLocations().size() >= fleetsID.size();
}

bool HuntQuest::IsFinished() {
  return std::ranges::none_of(fleetsID, QuestHelper::IsAlive);
}

bool HuntQuest::IsFleetObjective(const Fleet& f) const {
  return std::ranges::find(fleetsID, f.id) != fleetsID.end();
}

void HuntQuest::Cancel() {
  QuestHelper::DeleteFleets(fleetsID);
}

}  // namespace game
