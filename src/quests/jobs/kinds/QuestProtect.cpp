/*
 * Makes a hunt out of an attack on the station where the player is docked. Generate plans the
 * fleet ids and remembers the station, and Activate creates the fleets under those ids and sends
 * them there. Both the ids and the station are saved, so that the texts can still name and count
 * them after loading.
 */
#include "quests/jobs/kinds/QuestProtect.h"

#include "core/services/Trl.h"
#include "quests/jobs/QuestHelper.h"
#include "state/player/Skills.h"
#include "state/saves/SaveFields.h"

namespace game {

bool QuestProtect::Generate() {
  const FleetPtr station = QuestHelper::GetDockedStation();
  if (!QuestHelper::HasEnemy() || !station || station->IsPlayerFleet()) return false;
  if (!PlanFleets("QPrFl_", engine::Random::Int(2, 5))) return false;
  // The fleets have to be planned before they are counted. Three of them with a standing of 20 pay
  // 3 * 200 = 600.
  goldReward = FleetCount() * (Standing() + 180);
  protectFleetID = station->id;
  return true;
}

void QuestProtect::Activate() {
  for (const FleetPtr& attacker : QuestHelper::AddEnemiesAtEmptyLocations(fleetsID)) {
    QuestHelper::FillRandomFighters(*attacker, 2);
    // The upper bound of the draw is left out, so above level 5 one fleet in three gets a
    // corvette.
    if (Skills::GetLevel() > 5 && engine::Random::Int(0, 3) == 0) attacker->AddShips(eShip::corvette, 1, -1);
    attacker->FlyToFleet(protectFleetID);
  }
}

std::string QuestProtect::GetTitle() const {
  return Trl::GetFormat("tQTitle_Protect", NameOf(protectFleetID));
}

std::string QuestProtect::GetQuestLog() const {
  return Trl::GetFormat("tQLog_Protect", NameOf(protectFleetID));
}

std::string QuestProtect::GetDescription() const {
  return Trl::GetFormat("tQ_Protect", White(NameOf(protectFleetID)), std::to_string(FleetCount()));
}

std::string QuestProtect::GetSaveString() const {
  // WriteIds puts a bar before its ids, hence none in the format. The ids come last because their
  // number varies.
  return fmt::format("{}|{}|{}|{}{}", int(qType), goldReward, int(nation), protectFleetID, WriteIds(fleetsID));
}

void QuestProtect::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  nation = ReadNation(fields, 2);
  protectFleetID = fields.Text(3);
  fleetsID = ReadIds(fields, 4);
}

}  // namespace game
