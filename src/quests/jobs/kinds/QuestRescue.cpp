/*
 * Places a civil ship and its attackers together and judges the outcome by which of the two fleets
 * is alive and where the player is. Generate draws the kind of victim and its name, and Activate
 * turns them into fleets. IsFinished returns true for a rescue, but a loss goes through FailQuest,
 * which punishes and cancels the job itself. Close and Cancel both clear away the fleets.
 */
#include "quests/jobs/kinds/QuestRescue.h"

#include "core/services/Trl.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "quests/story/CorporateStory.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestRescue::Generate() {
  // The draw gives 0 to 2, so type is 1 to 3. It chooses the ship, the texts and part of the pay:
  // type 2 with a standing of 20 earns 20 + 20 + 150 = 190.
  type = engine::Random::Int(0, 3) + passengerShip;
  nameID = RandomNames::GetRandomShipIndex();
  if (!QuestHelper::HasEnemy() || QuestHelper::FindEmptySpaceLocations().empty()) return false;
  // The dock is kept because IsFinished has to tolerate a player who has not set off yet.
  startFleetID = Player::GetDockFleetID();
  fleetID = "QRescueFl_atacker";
  goldReward = Standing() + 10 * type + 150;
  protectFleetID = "qRescueFL" + std::to_string(engine::Random::Int(0, 2000));
  return true;
}

void QuestRescue::Activate() {
  // Asked once for both fleets: a second call could name another place, and they have to meet.
  const std::string place = QuestHelper::AnyEmptyLocation();
  const FleetPtr victim =
      QuestHelper::AddFleet(protectFleetID, place, eFleetState::known, QuestHelper::GetDockedNation());
  const eShip ships[] = {ShipsManager::GetPassengerShipID(), ShipsManager::GetTransporterID(),
                         ShipsManager::GetFuelShipID()};
  // The array has to stand in the order of Victim: type 3 takes ships[2], the fuel ship.
  victim->AddShips(ships[type - passengerShip], 1, -1);
  victim->SetName(VictimName());
  const FleetPtr attackers = QuestHelper::AddFleet(fleetID, place, eFleetState::hidden, QuestHelper::GetEnemy());
  QuestHelper::FillRandomFighters(*attackers, engine::Random::Int(1, 3));
}

bool QuestRescue::IsFinished() {
  // Wherever the player is: he may have left before the job was asked.
  if (QuestHelper::IsAlive(protectFleetID) && !QuestHelper::IsAlive(fleetID)) return true;
  if (!FleetManager::GetPlayerFleet()) {
    // Nobody is left where the player is: the ship fell before its attackers did.
    if (!QuestHelper::IsAlive(protectFleetID) && !QuestHelper::IsAlive(fleetID)) FailQuest();
    return false;
  }
  // Near the attackers, the victim or the first dock the job stays open. Anywhere else the player
  // has flown off and loses it.
  if (std::ranges::any_of(Ids{fleetID, protectFleetID, startFleetID}, QuestHelper::IsPlayerAt))
    return !QuestHelper::IsAlive(fleetID);
  FailQuest();
  return false;
}

// Callers return false after this, so a lost job is not closed as a success too.
void QuestRescue::FailQuest() {
  CorporateStory::QuestFailed(Punish("tD_QFail_Rescue", 7, White(VictimName())));
  Quest::Cancel();
}

bool QuestRescue::IsFleetObjective(const Fleet& f) const {
  return f.id == protectFleetID;
}

void QuestRescue::Close() {
  Succeed("tD_QEnd_Rescue", GetReward(), GetReputation(), White(VictimName()));
  Cancel();
}

void QuestRescue::Cancel() {
  QuestHelper::DeleteFleets({protectFleetID, fleetID});
}

// Built from the index and not read from the fleet, so FailQuest can still name a ship that is
// gone.
std::string QuestRescue::VictimName() const {
  return RandomNames::GetShipName(nameID);
}

std::string QuestRescue::GetTitle() const {
  return Trl::Get(fmt::format("tQTitle_Rescue_{}", type));
}

std::string QuestRescue::GetQuestLog() const {
  return Trl::GetFormat(fmt::format("tQLog_Rescue_{}", type), VictimName());
}

std::string QuestRescue::GetDescription() const {
  return Trl::GetFormat(fmt::format("tQ_Rescue_{}", type), White(VictimName()));
}

std::string QuestRescue::GetSaveString() const {
  return fmt::format("{}|{}|{}|{}|{}|{}|{}|{}", int(qType), goldReward, int(nation), protectFleetID, fleetID,
                     startFleetID, type, nameID);
}

void QuestRescue::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  nation = ReadNation(fields, 2);
  protectFleetID = fields.Text(3);
  fleetID = fields.Text(4);
  startFleetID = fields.Text(5);
  // The bounds are those of Victim, as Activate uses type as an index and the text keys end in it.
  type = fields.Int(6, passengerShip, fuelShip);
  nameID = std::max(0, fields.Int(7));
}

}  // namespace game
