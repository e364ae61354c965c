// The paint of one ship: four colours and four decals.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "base/Math.h"

namespace game {

// What can be painted; a decal's place is its number less 4.
NAMED_ENUM(eColorSetup, colorA1, colorA2, colorA3, colorA4, decal1, decal2, decal3, decal4)

class PlaneColorSetup {
 public:
  explicit PlaneColorSetup(const std::vector<engine::Color>& modelColors = {});  // begins with up to three of them

  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);
  static std::string RGBA2Hex(engine::Color color);
  static engine::Color Hex2RGBA(std::string_view hex);

  std::vector<int> decals{0, 0, 0, 0};  // 0: none
  std::vector<engine::Color> colors;
};

}  // namespace game
