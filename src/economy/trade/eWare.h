// The wares that are traded; saves count on their numbers.
#pragma once

#include "base/EnumNames.h"

namespace game {

// num also stands for "no ware".
NAMED_ENUM(eWare, oxygen, water, metal_ores, minerals, uranium, nutrients, metal_parts, chemicals, nuclear_fuel,
           synthetic_fibers, medicines, electronic_parts, hardware, weapons, ship_parts, num)

}  // namespace game
