/*
 * Runs a passage job that can turn into a sale. PlanSurprise reserves fleet ids when the job is
 * made, and IsFinished later moves it through its stages: offer pending, offer made, then one of
 * two places to dock. The state between them is held by newDestFleetID (a buyer is planned) and
 * addReward (above zero once he has made his offer). Delivery ends by returning true from
 * IsFinished, the sale by FinishQuest2.
 */
#include "quests/jobs/kinds/QuestPrisoner.h"

#include "base/Numbers.h"
#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "quests/story/CorporateStory.h"
#include "state/nations/Nations.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {

// A route of 3000 with a standing of 30 pays 20 + 60 + 50 = 130.
bool QuestPrisoner::Generate() {
  if (!PlanRoute()) return false;
  PlanSurprise();
  goldReward = engine::ToInt(RouteLength() / 150) + 2 * Standing() + 50;
  return true;
}

// A standing of exactly 20 is not enough for a buyer: the sale has to leave something of it. With
// a buyer the pirates are planned too, as meeting them is what triggers his offer.
void QuestPrisoner::PlanSurprise() {
  const bool canBeBribed = !Nations::AreEnemy(eNation::player, eNation::syndicate) && Standing() > reputationLost;
  const bool hasBuyer = canBeBribed && QuestHelper::FindEmptySpaceLocations().size() >= 3;
  newDestFleetID = hasBuyer ? "QPrisonerNewDest" : "";
  const bool isHunted = canBeBribed ? hasBuyer : engine::Random::Int(0, 2) == 0;
  if (isHunted && QuestHelper::HasEnemy()) piratesFleetID = "QPrisonerPirates";
}

bool QuestPrisoner::IsFinished() {
  if (!FleetManager::GetPlayerFleet()) return false;
  // While the offer is pending, docking does not count yet.
  if (addReward == 0 && !newDestFleetID.empty()) {
    if (HasMetPirates()) MakeOffer();
    return false;
  }
  HidePirates();
  if (!QuestHelper::IsDockedAt(newDestFleetID)) return QuestHelper::IsDockedAt(destinationFleetID);
  FinishQuest2();
  // The sale has already ended the job, so true would count it as a delivery as well.
  return false;
}

void QuestPrisoner::MakeOffer() {
  const std::string place = QuestHelper::AnyEmptyLocation();
  // Without the id, the next IsFinished treats this as a plain delivery.
  if (place.empty()) return newDestFleetID.clear();  // the star system has filled up meanwhile
  addReward = 3 * GetReward();
  const std::string name = RandomNames::GetShipName(-1);
  Dialogue::Show(Trl::GetFormat("tD_QMessage_Prisoner", White(name), Accent(addReward), std::to_string(reputationLost),
                                Nations::GetName(nation)));
  CreateNewDestFleet(name, place);
}

void QuestPrisoner::CreateNewDestFleet(const std::string& fname, const std::string& place) const {
  const FleetPtr buyer = QuestHelper::AddFleet(newDestFleetID, place, eFleetState::known, eNation::syndicate);
  buyer->AddShips(ShipsManager::GetCarrierID(), 1, -1);
  // An entry each: a save keeps no count of capital ships.
  for (int left = engine::Random::Int(1, 4); left > 0; --left) buyer->AddShips(eShip::corvette, 1, -1);
  buyer->SetName(fname);
}

void QuestPrisoner::FinishQuest2() {
  GoldManager::Add(addReward);
  CorporateStory::QuestFailed(Punish("tD_QEndAlternative_Prisoner", reputationLost, Credits(addReward)));
  Quest::Cancel();
}

bool QuestPrisoner::IsFleetObjective(const Fleet& f) const {
  // The mark moves to the buyer once he has offered, though the first station still accepts the
  // prisoner.
  return f.id == (!newDestFleetID.empty() && addReward > 0 ? newDestFleetID : destinationFleetID);
}

void QuestPrisoner::Close() {
  Succeed("tD_QEnd_Prisoner", GetReward(), GetReputation());
}

void QuestPrisoner::Cancel() {
  QuestHelper::DeleteFleets({piratesFleetID, newDestFleetID});
}

std::string QuestPrisoner::GetQuestLog() const {
  return Trl::GetFormat("tQLog_Prisoner", NameOf(destinationFleetID));
}

std::string QuestPrisoner::GetSaveString() const {
  return PassageQuest::GetSaveString() + "|" + newDestFleetID;
}

void QuestPrisoner::LoadFromString(std::string_view s) {
  PassageQuest::LoadFromString(s);
  // Field 7 follows the base's own fields 0 to 6, so a field added there shifts this one.
  newDestFleetID = SaveFields(s, '|').Text(7);
}

}  // namespace game
