// The paint of one ship: four colours and four decals.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "base/Math.h"

namespace game {

class ApplyColors;

// What can be painted; a decal's place is its number less 4.
NAMED_ENUM(eColorSetup, colorA1, colorA2, colorA3, colorA4, decal1, decal2, decal3, decal4)

class PlaneColorSetup {
 public:
  explicit PlaneColorSetup(const ApplyColors* ac = nullptr);  // begins with the colours that this model shows

  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);
  static std::string RGBA2Hex(engine::Color color);
  static engine::Color Hex2RGBA(std::string_view hex);
  static char GetHex(int n);        // 0..15
  static int HexToInt(char digit);  // 0 for all but digits and capitals up to F

  std::vector<int> decals{0, 0, 0, 0};  // 0: none
  std::vector<engine::Color> colors;    // alpha is gloss; like the decals, never fewer than four
};

}  // namespace game
