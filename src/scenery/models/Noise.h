// The noise of shaders/noise.glsl for shapes: rocks and land come out the same on every machine. Values are 0..1.
#pragma once

#include "base/Math.h"

namespace game {

float ValueNoise(engine::Vec3 at);
float LayeredNoise(engine::Vec3 at, int layers);
float RidgeNoise(engine::Vec3 at, int layers);

}  // namespace game
