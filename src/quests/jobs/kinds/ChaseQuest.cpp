/*
 * Puts a ship and its escort on their way from the same station, the ship to its destination and
 * the escort after the ship. Derived jobs send both, then use the arrival check to see whether the
 * job is lost. The saved ids are the link to the fleets, which are looked up anew because they may
 * be gone by then.
 */
#include "quests/jobs/kinds/ChaseQuest.h"

#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/story/CorporateStory.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr float kHasArrivedWithin = 2;

}  // namespace

void ChaseQuest::SendShip(eShip ship, eNation owner, float hours) const {
  const FleetPtr fleet = QuestHelper::AddFleetAtStation(fleetID, startFleetID, eFleetState::known, owner);
  fleet->AddShips(ship, 1, -1);
  fleet->SetName(fleetNameSaved);
  fleet->FlyToFleet(destignationFleetID);
  fleet->Move(hours);
}

void ChaseQuest::SendEscort(eFleetState state, int groups, float hours) const {
  const FleetPtr escort = QuestHelper::AddFleetAtStation(escortFleetID, startFleetID, state, QuestHelper::GetEnemy());
  QuestHelper::FillRandomFighters(*escort, groups);
  escort->FlyToFleet(fleetID);
  escort->Move(hours);
}

void ChaseQuest::FollowEscort() const {
  const FleetPtr escort = FleetManager::GetFleetByID(escortFleetID);
  if (!escort) return;
  escort->Hide();
  FleetManager::UpdateFleetsAfterBattle();
}

bool ChaseQuest::QuestFailed(const std::string& key, int penalty) {
  const FleetPtr ship = FleetManager::GetFleetByID(fleetID), station = FleetManager::GetFleetByID(destignationFleetID);
  // A distance of exactly 2 counts as arrived. A dead or missing ship, or a missing station, does
  // not fail the job here.
  if (!ship || !ship->IsAlive() || !station || ship->DistanceTo(station->GetPosition()) > kHasArrivedWithin)
    return false;
  CorporateStory::QuestFailed(Punish(key, penalty));
  Quest::Cancel();
  return true;
}

bool ChaseQuest::IsFleetObjective(const Fleet& f) const {
  return f.id == fleetID;
}

void ChaseQuest::Cancel() {
  QuestHelper::DeleteFleets({fleetID, escortFleetID});
}

}  // namespace game
