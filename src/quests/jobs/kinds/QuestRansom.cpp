/*
 * Sends a captured ship and its escort along a route between two stations and watches them.
 * Generate settles ids, route, pay and name, while the fleets themselves appear in Activate. From
 * then on IsFinished decides by the escort alone whether the job is won, and by QuestFailed
 * whether it is lost.
 */
#include "quests/jobs/kinds/QuestRansom.h"

#include "core/services/Trl.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/RandomNames.h"
#include "state/saves/SaveFields.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestRansom::Generate() {
  if (!QuestHelper::HasEnemy()) return false;
  fleetID = "QRansom_ship_" + std::to_string(engine::Random::Int(0, 2000));
  escortFleetID = "QRansom_escort_" + std::to_string(engine::Random::Int(0, 2000));
  if (!QuestHelper::Get2RandomStations(startFleetID, destignationFleetID)) return false;
  // A draw of 120 with a standing of 30 pays 150. The draw cannot be repeated, so the sum is
  // saved.
  goldReward = engine::Random::Int(100, 150) + Standing();
  fleetNameSaved = RandomNames::GetShipName(-1);
  return true;
}

void QuestRansom::Activate() {
  constexpr float kHoursAhead = 4;
  // The ship keeps the nation of the station that gives the job, so it is not itself an enemy.
  // Both fleets get the same head start.
  SendShip(ShipsManager::GetPassengerShipID(), QuestHelper::GetDockedNation(), kHoursAhead);
  SendEscort(eFleetState::known, engine::Random::Int(0, 2) > 0 ? 2 : 1, kHoursAhead);
}

bool QuestRansom::IsFinished() {
  // This comes before the test for failure, so a beaten escort wins the job even if the ship has
  // arrived meanwhile.
  if (!QuestHelper::IsAlive(escortFleetID)) return true;  // wherever the freed ship is by now
  if (!QuestFailed("tD_QFail_Ransom", 7)) FollowEscort();
  return false;
}

std::string QuestRansom::GetTitle() const {
  return Trl::Get("tQTitle_Ransom");
}

std::string QuestRansom::GetQuestLog() const {
  return Trl::GetFormat("tQLog_Ransom", fleetNameSaved, NameOf(destignationFleetID, "X"));
}

std::string QuestRansom::GetDescription() const {
  return Trl::GetFormat("tQ_Ransom", White(fleetNameSaved), NameOf(startFleetID, "Y"),
                        NameOf(destignationFleetID, "Z"));
}

std::string QuestRansom::GetSaveString() const {
  // WriteIds fills fields 4 to 7 in this order, and LoadFromString reads them by number: a change
  // here needs the same change there.
  return fmt::format("{}|{}|{}|{}{}", int(qType), goldReward, int(nation), fleetNameSaved,
                     WriteIds({fleetID, escortFleetID, startFleetID, destignationFleetID}));
}

void QuestRansom::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  nation = ReadNation(fields, 2);
  fleetNameSaved = fields.Text(3);
  fleetID = fields.Text(4);
  escortFleetID = fields.Text(5);
  startFleetID = fields.Text(6);
  destignationFleetID = fields.Text(7);
}

}  // namespace game
