/*
 * Draws one of four kinds of hunt, reserves ids for its fleets and places them at empty locations
 * when the job starts. The kind decides the number of fleets, the big ship among them, the pay and
 * the texts, so it is saved with the ids.
 */
#include "quests/jobs/kinds/QuestEliminate.h"

#include "core/services/Trl.h"
#include "quests/jobs/QuestHelper.h"
#include "state/saves/SaveFields.h"
#include "universe/ships/ShipsManager.h"

namespace game {

bool QuestEliminate::Generate() {
  if (!QuestHelper::HasEnemy()) return false;
  ver = engine::Random::Int(fighters, warship + 1);
  // Several fleets means two to four, as the upper bound is exclusive.
  if (!PlanFleets("QElFl_", ver == severalFleets ? engine::Random::Int(2, 5) : 1)) return false;
  const int forBigShip = ver == warship ? 150 : ver == base ? 120 : 0;
  // With a standing of 10, three fleets pay 3 * 240 = 720, and a single warship pays 240 + 150 =
  // 390.
  goldReward = FleetCount() * (220 + 2 * Standing()) + forBigShip;
  return true;
}

void QuestEliminate::Activate() {
  for (const FleetPtr& target : QuestHelper::AddEnemiesAtEmptyLocations(fleetsID)) {
    AddBigShip(*target);
    QuestHelper::FillRandomFighters(*target, 2);
  }
}

void QuestEliminate::AddBigShip(Fleet& target) const {
  // Two in three bases are depots, the others outposts.
  if (ver == base) target.AddShips(engine::Random::Int(0, 3) != 0 ? eShip::depot : eShip::outpost, 1, -1);
  if (ver == warship) target.AddShips(ShipsManager::GetLightMilitaryShipID(), 1, -1);
  if (ver == severalFleets && engine::Random::Int(0, 3) == 0) target.AddShips(eShip::corvette, 1, -1);
}

std::string QuestEliminate::Describe(const std::string& keyStart) const {
  return Trl::Get(keyStart + std::to_string(ver));
}

std::string QuestEliminate::GetSaveString() const {
  // The ids follow without a separator here, so WriteIds has to bring its own: loading expects the
  // first id in field 4.
  return fmt::format("{}|{}|{}|{}{}", int(qType), goldReward, int(nation), ver, WriteIds(fleetsID));
}

void QuestEliminate::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  goldReward = ReadCredits(fields, 1);
  nation = ReadNation(fields, 2);
  ver = fields.Int(3, fighters, warship);
  fleetsID = ReadIds(fields, 4);
}

}  // namespace game
