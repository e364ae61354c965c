// The kinds of sounds of a flight. Their names lead to the packs of assets/sound/sounds.json.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eSoundFX, none, airplane_explosion, airplane_explosion_ground, gun_hit, artilleryShot = 6, waterBigExplosion,
           waterSmallExplosion, shoot_plasma, shoot_ion, shoot_cannon, shoot_rocket, shoot_bomb, plasma_hit_shields,
           plasma_hit_metal, boost_start, thrusters_start, target_lock_on, target_lock_off, boost_loop, trusters_loop,
           ion_hit_shields, ion_hit_metal, capital_Ship_Explosion, shoot_laser, shoot_rail, shoot_torpedo,
           shoot_machinegun, shoot_medium_missile)

}  // namespace game
