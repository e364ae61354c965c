#include "flight/pilot/PlayerSquadron.h"

#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

template <class Use>
void ForEachHull(Use use) {
  for (const engine::Ref<PlaneBody>& ship : PlayerSquadron::GetPlanes())
    if (Hull* hull = ship ? ship->Object().Get<Hull>() : nullptr) use(*ship, *hull);
}

}  // namespace

BEHAVIOUR_TABLE(PlayerSquadron) {}

void PlayerSquadron::AddPlane(PlaneBody& p) {
  if (int(planes.size()) < Player::GetPlanesCount()) planes.push_back(p);
}

int PlayerSquadron::GetShipsCount() {
  return int(std::ranges::count_if(planes, [](const auto& ship) { return bool(ship); }));
}

int PlayerSquadron::GetMaxDamagePercent() {
  float most = 0;
  ForEachHull([&most](PlaneBody&, const Hull& hull) { most = std::max(most, hull.GetDamage()); });
  return int(most * 100);
}

void PlayerSquadron::DestroyPlayerShip() {
  if (Hull* hull = plane ? plane->Object().Get<Hull>() : nullptr) hull->HitNoArmor(1000000);
}

void PlayerSquadron::DamageAllFlyingShips(int damagePercent) {
  ForEachHull([damagePercent](PlaneBody&, Hull& hull) { hull.ApplyDamagePercent(damagePercent); });
}

void PlayerSquadron::RandomDamageAllFlyingShips() {
  ForEachHull([](PlaneBody&, Hull& hull) { hull.ApplyDamagePercent(engine::Random::Int(0, 30)); });
}

void PlayerSquadron::SaveAmmoAndHP() {
  ForEachHull([](const PlaneBody& ship, Hull&) {
    if (const PlayerShipPtr record = ship.GetPlayerPlane()) record->Save_Ammo_HP_Hardpoints(ship);
  });
}

}  // namespace game
