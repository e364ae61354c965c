// Ready-made gains for `TerrainGen4::scale`, from gentle hills to mountains with lakes, for trying out new places.
#pragma once

namespace game {

class TerrainHeight {
 public:
  static engine::Vec3 InitHValues();  // of one of the eleven presets, by chance
  static float R(float a, float b);

  // By preset: a gain can be negative, and dig below the sea.
  static constexpr std::array<bool, 11> isLake{true, false, true, true, false, true, true, true, false, true, true};
  // What makes sense in a preset of one's own.
  static constexpr float customXmin = 10, customXmax = 600;
  static constexpr float customYmin = -600, customYmax = 600;
  static constexpr float customZmin = -600, customZmax = 600;
};

}  // namespace game
