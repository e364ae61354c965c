// The side of a hull, a squadron or a projectile.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eParty, none, friend_, enemy)  // friend_ is the player's side

}  // namespace game
