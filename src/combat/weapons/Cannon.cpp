#include "combat/weapons/Cannon.h"

namespace game {

BEHAVIOUR_TABLE(Cannon) {
  table.Fields<&Cannon::cannonType, &Cannon::missileType, &Cannon::backCannon, &Cannon::shootDelay, &Cannon::maxAmmo,
               &Cannon::overHeatTimeSec, &Cannon::activeBarrelsCount>();
}

bool Cannon::IsEnergetic() const {
  return cannonType == eCannonType::plasmaGun || cannonType == eCannonType::ionCannon ||
         cannonType == eCannonType::laserGun;
}

void Cannon::SetShootTime(int i) {
  overHeatTimeSec = i;
  maxAmmo = ammo = int(float(i * activeBarrelsCount) / shootDelay);
}

}  // namespace game
