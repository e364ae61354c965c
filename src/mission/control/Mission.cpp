#include "mission/control/Mission.h"

#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

bool IsInterceptor(eShip ship) {
  return ship >= eShip::CI_interceptor && int(ship) % 10 == 0;
}

template <class Use>
void ForEachEnemy(Use use) {
  for (const engine::Ref<Squadron>& enemy : Mission::enemies)
    if (enemy && enemy->shipTemplate) use(*enemy, ShipsManager::GetShipID(enemy->shipTemplate->GetName()));
}

}  // namespace

int Mission::GetTargetsCount() {
  int count = 0;
  ForEachEnemy([&count](const Squadron& enemy, eShip) { count += enemy.GetCount(); });
  return count;
}

bool Mission::AreInterceptorsPresent() {
  bool found = false;
  ForEachEnemy([&found](const Squadron& enemy, eShip ship) { found |= IsInterceptor(ship) && enemy.GetCount() > 0; });
  return found;
}

std::vector<eShip> Mission::GetEnemyShipsIDList() {
  std::vector<eShip> ships;
  ForEachEnemy([&ships](const Squadron&, eShip ship) { ships.push_back(ship); });
  return ships;
}

}  // namespace game
