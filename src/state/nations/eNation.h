// The nations of the galaxy; tables, saves and campaign files count on their numbers.
#pragma once

#include "base/EnumNames.h"

namespace game {

// num also stands for "no nation".
NAMED_ENUM(eNation, player, concordia, pirates, black, green, yellow, orange, red, syndicate, security, transport,
           alien1, alien2, num)

}  // namespace game
