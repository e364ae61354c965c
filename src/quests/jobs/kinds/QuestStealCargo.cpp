/*
 * Sends an enemy transporter from one station to another and wins the job once it is dead.
 * Generate already decides about the escort, since the description and the reputation depend on it
 * before the job is taken. An empty escortFleetID means that there is none, here and in the saved
 * game. The transporter's own id stays empty until Activate.
 */
#include "quests/jobs/kinds/QuestStealCargo.h"

#include "core/services/Trl.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "state/nations/Nations.h"
#include "state/saves/SaveFields.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestStealCargo::Generate() {
  if (Nations::AreEnemy(eNation::player, nation) || !QuestHelper::HasEnemy()) return false;
  if (!QuestHelper::Get2RandomStations(startFleetID, destignationFleetID)) return false;
  fleetID.clear();
  fleetNameSaved = RandomNames::GetShipName(-1);
  // The draw is 0 or 1, so half of the jobs get an escort.
  escortFleetID = engine::Random::Int(0, 2) == 0 ? "tQStealCargoEscort" : "";
  return true;
}

void QuestStealCargo::Activate() {
  constexpr float kHoursAhead = 5;
  // SendShip is not handed an id, so the member has to be set before the call.
  fleetID = "QF_steal";
  SendShip(ShipsManager::GetTransporterID(), QuestHelper::GetEnemy(), kHoursAhead);
  if (!escortFleetID.empty()) SendEscort(eFleetState::hidden, 1, kHoursAhead);
}

bool QuestStealCargo::IsFinished() {
  FollowEscort();
  // Failure is tested first, because below this line a transporter that is no longer alive counts
  // as destroyed.
  if (QuestFailed("tD_QFail_StealCargo", 5)) return false;
  return !QuestHelper::IsAlive(fleetID);
}

std::string QuestStealCargo::GetTitle() const {
  return Trl::Get("tQTitle_StealCargo");
}

std::string QuestStealCargo::GetQuestLog() const {
  return Trl::GetFormat("tQLog_StealCargo", NameOf(fleetID));
}

std::string QuestStealCargo::GetDescription() const {
  // The saved name is used since the job is described before its fleet exists.
  const std::string route = Trl::GetFormat("tQ_StealCargo", White(fleetNameSaved), NameOf(startFleetID, "X"),
                                           NameOf(destignationFleetID, "X"));
  return escortFleetID.empty() ? route : route + "\n" + Trl::Get("tQ_StealCargo_Escort");
}

std::string QuestStealCargo::GetSaveString() const {
  // An empty id still takes its place between two bars, which keeps the later fields at their
  // numbers.
  return fmt::format("{}|{}|{}|{}|{}|{}|{}", int(qType), fleetID, destignationFleetID, int(nation), escortFleetID,
                     fleetNameSaved, startFleetID);
}

void QuestStealCargo::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  fleetID = fields.Text(1);
  destignationFleetID = fields.Text(2);
  nation = ReadNation(fields, 3);
  escortFleetID = fields.Text(4);
  fleetNameSaved = fields.Text(5);
  startFleetID = fields.Text(6);
}

}  // namespace game
