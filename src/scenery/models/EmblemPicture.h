// Draws the emblem of a nation as a white shape: for decals on hulls, maps and lists.
#pragma once

#include <cstdint>
#include <vector>

#include "base/Math.h"

namespace game {

// Polygons in -1..1, y up; where two overlap there is a hole.
using Emblem = std::vector<std::vector<engine::Vec2>>;

// 4 bytes a pixel, bottom row first: white, with the shape in alpha.
std::vector<uint8_t> EmblemPicture(const Emblem& emblem, int size);

}  // namespace game
