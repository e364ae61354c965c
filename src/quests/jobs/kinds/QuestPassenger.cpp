/*
 * Takes a passenger to a station and judges the trip by where the player docks. If pirates were
 * planned, the trip cannot end before the player has met them or come to the destination, which
 * promises the bonus. From then on the checks hide the pirates and look at the dock: the
 * destination wins, the start changes nothing, and another station loses the job.
 */
#include "quests/jobs/kinds/QuestPassenger.h"

#include "base/Numbers.h"
#include "economy/trade/Credits.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/story/CorporateStory.h"
#include "state/player/Player.h"
#include "universe/fleets/FleetManager.h"

namespace game {

bool QuestPassenger::Generate() {
  if (!PlanRoute()) return false;
  // A route of 10,000 with a standing of 20 pays 50 + 10 + 10 = 70.
  goldReward = engine::ToInt(RouteLength() / 200) + Standing() / 2 + 10;
  if (QuestHelper::HasEnemy() && engine::Random::Int(0, 3) == 0) piratesFleetID = "QPassengerPirates";
  return true;
}

bool QuestPassenger::IsFinished() {
  if (!FleetManager::GetPlayerFleet()) return false;
  // The bonus doubles as the mark that the pirates were met. It is saved, so loading does not
  // promise it again.
  if (addReward == 0 && !piratesFleetID.empty()) {
    if (HasMetPirates()) PromiseBonus();
    return false;
  }
  HidePirates();
  if (QuestHelper::IsDockedAt(destinationFleetID)) return true;
  if (Player::IsInBase() && !QuestHelper::IsDockedAt(startFleetID)) FailQuest();
  return false;
}

void QuestPassenger::PromiseBonus() {
  // Draws 100 to 199, so it cannot stay 0 and the promise is made once.
  addReward = engine::Random::Int(100, 200);
  Dialogue::Show(Trl::GetFormat("tD_QMessage_Passenger", Accent(addReward)));
}

void QuestPassenger::FailQuest() {
  Dialogue::Show(Punish("tD_QFail_Passenger", 5, Credits(0)));
  CorporateStory::ForgetQuest();
  Quest::Cancel();
}

bool QuestPassenger::IsFleetObjective(const Fleet& f) const {
  return f.id == destinationFleetID;
}

void QuestPassenger::Close() {
  goldReward += addReward;
  Succeed("tD_QEnd_Passenger", GetReward(), GetReputation());
}

void QuestPassenger::Cancel() {
  QuestHelper::DeleteFleets({piratesFleetID});
}

std::string QuestPassenger::GetQuestLog() const {
  return Trl::GetFormat("tQLog_Passenger", NameOf(destinationFleetID));
}

}  // namespace game
