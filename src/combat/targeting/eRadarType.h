// The symbol that a hull has on the radar.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eRadarType, none, triangle, square, intercept, diamond, farAwayyOnly)

}  // namespace game
