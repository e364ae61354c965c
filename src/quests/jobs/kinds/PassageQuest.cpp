/*
 * Plans a trip from the docked station to a known one, and lets pirates wait at its end. Planning
 * leaves the trip without pirates; a derived job may then name a pirate fleet, which is created on
 * activation. The ids, ticket and bonus are saved, so the job can be taken up again after loading.
 */
#include "quests/jobs/kinds/PassageQuest.h"

#include "core/services/Trl.h"
#include "quests/jobs/QuestHelper.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"

namespace game {

std::string PassageQuest::GetTicketNumber() {
  static constexpr const char* ticketNo[] = {"DRF-", "AAC-", "OPA-", "HTW-", "X-ALA-"};
  const std::string prefix = QuestHelper::AnyOf(ticketNo);
  // The upper bound is exclusive, so the number runs from 1100 to 3998.
  return prefix + std::to_string(engine::Random::Int(1100, 3999));
}

bool PassageQuest::PlanRoute() {
  const FleetPtr start = QuestHelper::GetDockedStation(), destination = QuestHelper::PickDestination(true);
  if (!start || !destination) return false;
  startFleetID = start->id;
  destinationFleetID = destination->id;
  ticket = GetTicketNumber();
  // Clears what an earlier plan may have left, so a derived job has to set its pirates after this
  // call.
  piratesFleetID.clear();
  addReward = 0;
  return true;
}

// Gives 0 when one of the two stations no longer exists.
float PassageQuest::RouteLength() const {
  const FleetPtr start = FleetManager::GetFleetByID(startFleetID), end = FleetManager::GetFleetByID(destinationFleetID);
  return start && end ? start->DistanceTo(end->GetPosition()) : 0;
}

void PassageQuest::Activate() {
  if (!piratesFleetID.empty()) CreatePiratesFleet();
}

// Start and target are the same station, which keeps the pirates waiting there. They start hidden,
// and belong to the current enemy, so there must be one when the job is planned.
void PassageQuest::CreatePiratesFleet() const {
  const FleetPtr pirates =
      QuestHelper::AddFleetAtStation(piratesFleetID, destinationFleetID, eFleetState::hidden, QuestHelper::GetEnemy());
  QuestHelper::FillRandomFighters(*pirates);
  pirates->FlyToFleet(destinationFleetID);
}

bool PassageQuest::HasMetPirates() const {
  return QuestHelper::IsPlayerAt(destinationFleetID) || QuestHelper::IsPlayerAt(piratesFleetID);
}

void PassageQuest::HidePirates() const {
  if (const FleetPtr pirates = FleetManager::GetFleetByID(piratesFleetID)) pirates->Hide();
}

std::string PassageQuest::Describe(const std::string& key, bool inWhite) const {
  if (!FleetManager::GetFleetByID(destinationFleetID)) return "<error>";
  const std::string destination = NameOf(destinationFleetID);
  return Trl::GetFormat(key, inWhite ? White(destination) : destination, ticket);
}

std::string PassageQuest::GetSaveString() const {
  return fmt::format("{}|{}|{}|{}|{}|{}|{}", int(qType), goldReward, destinationFleetID, ticket, startFleetID,
                     piratesFleetID, addReward);
}

// The indexes follow GetSaveString, with the job type in field 0 left out. A new field belongs at
// the end of both.
void PassageQuest::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  destinationFleetID = fields.Text(2);
  ticket = fields.Text(3);
  startFleetID = fields.Text(4);
  piratesFleetID = fields.Text(5);
  addReward = ReadCredits(fields, 6);
}

}  // namespace game
