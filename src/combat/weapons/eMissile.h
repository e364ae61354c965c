// The kinds of projectiles and ammunition. Saves count on their numbers, and each sort has a band, in which a new kind
// takes a free number: 1 to 14 bolts of energy, 15 to 29 shells, 30 to 89 rockets, from 90 what only computer pilots
// fire.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eMissile, none, plasma = 2, redPlasma, tahion, turretPlasma, ion = 12, rail_1 = 15, rail_2, rail_3,
           machinegun = 22, machinegun_uran, machinegun_noShield, gun_1, gun_2, gun_3, small_rocket = 30,
           small_rocket_dam, small_missile_long_range, small_missile_auto_aim, small_missile_range, med_missile,
           med_missile_dam, med_missile_auto_aim, med_missile_cluster, torpedo = 70, torpedo_dam, torpedo_EMP,
           torpedo_missile, torpedo_missile_dam, torpedo_missile_range, AI_rocket = 90, AI_rocket_Alien, num)

constexpr eMissile kFirstShell{15}, kFirstRocket{30}, kFirstOfComputerPilots{90};

// What the ammunition shop sells together. Projectiles of no group lose their force on the way.
NAMED_ENUM(eMissileGroup, none, rockets_tier_I, rockets_tier_II, rockets_tier_III, machinegun, gun, railgun)

}  // namespace game
