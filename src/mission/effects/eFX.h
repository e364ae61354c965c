// The kinds of effects. The number is that of the template, "FX/FX_1" and so on.
#pragma once

#include "base/EnumNames.h"

namespace game {

// clang-format off
NAMED_ENUM(eFX,
  none, planeExplosion, planeGroundExplosion, bulletExplosion, flakExplosion, rocketExpl, bomberExplosion,
  gunGroundExplosion7, bulletExplosion_double, rocketGroundExplosion, fireTruckExplosion, vechicleExplosion,
  AAExplosion, capitalShipBreakExplosion, artilleryShoot = 15, ionHit, plasmaHit, shieldHit,
  smoke_White = 20, smoke_Black, smoke_BlackFire, smoke_BlackFireBomber1, smoke_BlackFireBomber2,
  buildingExplosionSmall = 30, buildingExplosionMed, buildingExplosionBig,
  waterSmallExplosion = 40, waterBigExplosion, waterSmallExplosion_double, num)
// clang-format on

}  // namespace game
