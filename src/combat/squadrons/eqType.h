// The kinds of units that an objective can be about. A name framed by underscores opens a group and is no unit.
#pragma once

#include "base/EnumNames.h"

namespace game {

// clang-format off
NAMED_ENUM(eqType,
  _____PLANES__, fighter, hBomber = 4, zBomber, zeppelin, fighter_Grounded = 8, bomber_Grounded,
  _____BALOONS__ = 20, baloon,
  _____VEHICLES__ = 30, tank, static_aa, vehicle_aa, truck, convoyAmmo, convoyFuel, convoyTanks, spotlight_AA,
  longRangeArtillery,
  _____TRAINS__ = 50, train, trainFuel, trainAmmo, trainTanks,
  _____SHIPS__ = 70, boat, cutter, destroyer, cruiser, carrier, ship,
  _____STRUCTURES__ = 100, bridge, refinery, storage, fuelTank, factory, airfield, townAA, headquaters, coalMine,
  ourBase, num)
// clang-format on

}  // namespace game
