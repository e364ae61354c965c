/*
 * Chooses the fleet for the line anew at each call. An escort's most dangerous fleet goes first;
 * without one, or for other jobs, it is the nearest to the player among the fleets that the job
 * counts as objectives. Without a job there is none.
 */
#include "quests/screens/QuestMapPath.h"

#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/kinds/QuestEscort.h"
#include "state/player/Player.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(QuestMapPath) {}

FleetPtr QuestMapPath::FindQuestFleetNearestToPlayer() {
  const IQuestPtr job = Quest::GetCurrentQuest();
  if (!job) return nullptr;
  const auto* const escort = dynamic_cast<const QuestEscort*>(job.get());
  if (FleetPtr attacker = escort ? escort->GetMostDangerousFleet() : nullptr) return attacker;
  std::vector<FleetPtr> objectives = FleetManager::GetAllFleets();
  std::erase_if(objectives, [&job](const FleetPtr& fleet) { return !job->IsFleetObjective(*fleet); });
  return QuestHelper::Nearest(objectives, Player::spacePosition, 10'000'000);
}

}  // namespace game
