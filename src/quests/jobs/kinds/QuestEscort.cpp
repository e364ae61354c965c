/*
 * Sends a convoy between two stations and sets enemy fleets on it from empty locations. Generating
 * fixes the ids, route, name and pay; the fleets themselves come with activation. After that each
 * check looks first for a lost convoy, then for an attacker that has caught it, and last for a
 * win. Fleets are found by id at each check, because fights can remove them in between. Both ways
 * of losing go through the same step, which punishes the player and cancels the job.
 */
#include "quests/jobs/kinds/QuestEscort.h"

#include "core/services/Trl.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "quests/story/CorporateStory.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestEscort::Generate() {
  // One to four attacking fleets, as the upper bound is exclusive. Without an enemy no fleets are
  // planned.
  if (!QuestHelper::HasEnemy() || !PlanFleets("QPrFl_", engine::Random::Int(1, 5))) return false;
  if (!QuestHelper::Get2RandomStations(startFleetID, destignationFleetID)) return false;
  // With a standing of 20 and three attackers this is 20 + 315 + 50 = 385.
  goldReward = Standing() + 105 * FleetCount() + 50;
  protectFleetID = "qEscortFL" + std::to_string(engine::Random::Int(0, 2000));
  // The name is drawn before the convoy exists, because the offer already shows it.
  fleetNameSaved = RandomNames::GetShipName(-1);
  return true;
}

// The convoy sets out first, since the attackers are given its id as their target.
void QuestEscort::Activate() {
  SendConvoy();
  for (const FleetPtr& attacker : QuestHelper::AddEnemiesAtEmptyLocations(fleetsID)) {
    QuestHelper::FillRandomFighters(*attacker, engine::Random::Int(1, 3));
    attacker->FlyToFleet(protectFleetID);
  }
}

void QuestEscort::SendConvoy() const {
  const FleetPtr convoy =
      QuestHelper::AddFleetAtStation(protectFleetID, startFleetID, eFleetState::known, QuestHelper::GetDockedNation());
  for (int left = engine::Random::Int(1, 5); left > 0; --left)
    convoy->AddShips(ShipsManager::GetTransporterID(), 1, -1);
  convoy->FlyToFleet(destignationFleetID);
  convoy->SetName(fleetNameSaved);
  convoy->Move(5);
}

// Checking for life first keeps null pointers out of the list, so callers can use its entries
// directly.
std::vector<FleetPtr> QuestEscort::LivingAttackers() const {
  std::vector<FleetPtr> attackers;
  for (const std::string& id : fleetsID)
    if (QuestHelper::IsAlive(id)) attackers.push_back(FleetManager::GetFleetByID(id));
  return attackers;
}

bool QuestEscort::IsFinished() {
  if (!QuestHelper::IsAlive(protectFleetID)) {
    FailQuest(fleetNameSaved);
    // The job has just been cancelled, so this must not go on to the win checks.
    return false;
  }
  const FleetPtr convoy = FleetManager::GetFleetByID(protectFleetID);
  if (QuestFailed(*convoy)) return false;
  // While the convoy is under way, the job is won once no attacker is left alive.
  if (!convoy->DoesReachedDestination()) return HuntQuest::IsFinished();
  // After arrival, attackers elsewhere do not matter. If the player is with the convoy, those at
  // that place must be beaten first.
  return !convoy->IsSpawnedInCurrentLocation() ||
         std::ranges::none_of(LivingAttackers(), &Fleet::IsSpawnedInCurrentLocation);
}

bool QuestEscort::QuestFailed(Fleet& fp) {
  if (fp.IsSpawnedInCurrentLocation()) return false;  // the player is there: the fight decides
  const FleetPtr attacker = GetMostDangerousFleet();
  // Testing the nearest attacker is enough: if it is not near the convoy, those farther away are
  // not either.
  if (!attacker || !attacker->IsNearFleet(fp)) return false;
  FailQuest(fp.GetMyName());
  return true;
}

void QuestEscort::FailQuest(const std::string& fleetName) {
  CorporateStory::QuestFailed(Punish("tD_QFail_Escort", 6, White(fleetName)));
  Quest::Cancel();
}

FleetPtr QuestEscort::GetMostDangerousFleet() const {
  const FleetPtr convoy = FleetManager::GetFleetByID(protectFleetID);
  // The wide range is there to let distant attackers count too. The result is null without a
  // convoy or living attackers, so callers have to check it.
  return convoy ? QuestHelper::Nearest(LivingAttackers(), convoy->GetPosition(), 1'000'000) : nullptr;
}

// An arrival can win the job with attackers still alive, so the fleets are removed here as well.
void QuestEscort::Close() {
  Succeed("tD_QEnd_Escort", GetReward(), 1);
  Cancel();
}

void QuestEscort::Cancel() {
  QuestHelper::DeleteFleets({protectFleetID});
  HuntQuest::Cancel();
}

std::string QuestEscort::GetTitle() const {
  return Trl::GetFormat("tQTitle_Escort", NameOf(protectFleetID));
}

std::string QuestEscort::GetQuestLog() const {
  return Trl::GetFormat("tQLog_Escort", NameOf(protectFleetID), NameOf(destignationFleetID));
}

std::string QuestEscort::GetDescription() const {
  // Uses the saved name because the convoy has no fleet yet while the job is on offer.
  return Trl::GetFormat(FleetCount() == 1 ? "tQ_Escort" : "tQ_Escort_many", White(fleetNameSaved),
                        NameOf(destignationFleetID), std::to_string(FleetCount()));
}

std::string QuestEscort::GetSaveString() const {
  return fmt::format("{}|{}|{}|{}|{}|{}{}", int(qType), goldReward, int(nation), protectFleetID, destignationFleetID,
                     fleetNameSaved, WriteIds(fleetsID));
}

// The start station stays empty after loading, so a loaded job cannot send its convoy out again.
void QuestEscort::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  nation = ReadNation(fields, 2);
  protectFleetID = fields.Text(3);
  destignationFleetID = fields.Text(4);
  fleetNameSaved = fields.Text(5);
  fleetsID = ReadIds(fields, 6);
}

}  // namespace game
