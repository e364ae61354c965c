/*
 * Draws three gains from one randomly chosen row of ranges.
 */
#include "scenery/ground/spare/TerrainHeight.h"

#include "base/Random.h"

namespace game {

engine::Vec3 TerrainHeight::InitHValues() {
  // The least and the most of red, green and blue.
  static constexpr float kPresets[isLake.size()][6] = {
      {50, 99, -200, -70, -200, -70},   {50, 100, 50, 100, 50, 100},      {50, 100, -300, -100, 50, 100},
      {50, 100, 50, 100, -300, -100},   {100, 200, 100, 200, 100, 200},   {100, 200, -200, -80, 100, 200},
      {100, 200, 100, 200, -200, -80},  {100, 200, -200, -80, -200, -80}, {200, 300, 200, 300, 200, 300},
      {200, 300, -500, -100, 200, 300}, {200, 300, 200, 300, -500, -100}};
  // The rows stand in the order of isLake, which is true where a row has a negative range; a new
  // row needs its entry there. The first row gives x from 50 to 99, and y and z each from -200 to
  // -70.
  const auto& range = kPresets[engine::Random::Int(0, int(isLake.size()))];
  return engine::Vec3{R(range[0], range[1]), R(range[2], range[3]), R(range[4], range[5])};
}

float TerrainHeight::R(float a, float b) {
  return engine::Random::Float(a, b);
}

}  // namespace game
