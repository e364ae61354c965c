/*
 * Paints one 256 by 256 picture from the wall and roof colours of a place, pixel by pixel and with
 * nothing random, so the same paints give the same picture. From row 0 up come a band of 32 rows
 * for shops, five wall bands of 24, one of 24 for end walls and five roof bands of 16. HousePixel
 * finds the band of a pixel and turns its position into a paint number, which WallPixel and
 * PaintNumber make into a colour.
 */
#include "scenery/places/HousePicture.h"

namespace game {
namespace {

using engine::Color;

constexpr int kHousePixels = 256;
constexpr int kBay = 32;  // 5 units of wall, with a window on each floor
constexpr int kShopRows = 32, kWallRows = 24, kRoofRows = 16;
constexpr int kFirstEndWallRow = 152, kFirstRoofRow = 176;
constexpr Color kWindowGlass{0.13f, 0.16f, 0.2f};

// Numbers past the end of the list start again: with 5 paints, number 7 takes paint 2. `number`
// must not be negative.
Color PaintNumber(const std::vector<Color>& paints, int number, float shade) {
  return engine::Lerp(Color{0, 0, 0}, paints.empty() ? Color{} : paints[size_t(number) % paints.size()], shade);
}

// `row` counts from the foot of a wall that is `rows` high and has two floors; shops have wide windows below.
Color WallPixel(const std::vector<Color>& paints, int wall, int x, int row, int rows) {
  // Example: row 20 of 24 is in storey 1, at 5 eighths of that floor, so it still lies in the
  // window band of 3 to 5.
  const int storey = row * 2 / rows, upInFloor = row * 2 % rows * 8 / rows, inWindow = x % kBay;
  const int margin = rows == kShopRows && storey == 0 ? 4 : 10;
  // The remainder lights two window numbers in five, in a fixed pattern that differs between
  // storeys and walls.
  if (upInFloor >= 3 && upInFloor < 6 && inWindow >= margin && inWindow < kBay - margin)
    return kWindowGlass.WithAlpha((x / kBay * 7 + storey * 3 + wall) % 5 < 2 ? 0 : 0.95f);
  return PaintNumber(paints, wall, row == 0 || row == rows - 1 ? 0.7f : 1 - 0.04f * float(wall % 4));
}

Color HousePixel(const std::vector<Color>& walls, const std::vector<Color>& roofs, int x, int y) {
  const int half = x / (kHousePixels / 2);
  if (y < kShopRows) return WallPixel(walls, half, x, y, kShopRows);
  // Shops are walls 0 and 1, one for each half of the picture, so these bands are walls 2 to 11.
  if (y < kFirstEndWallRow)
    return WallPixel(walls, 2 + (y - kShopRows) / kWallRows * 2 + half, x, (y - kShopRows) % kWallRows, kWallRows);
  if (y < kFirstRoofRow) return PaintNumber(walls, x / (kHousePixels / 4), 0.92f);
  // Every other course of tiles is shifted by 4 pixels, half a tile.
  const bool isJoint = y % 4 == 0 || (x + y / 4 * 4) % 8 == 0;
  return PaintNumber(roofs, (y - kFirstRoofRow) / kRoofRows, isJoint ? 0.8f : 1);
}

std::vector<Color> PaintsOf(PlaceData list) {
  std::vector<Color> paints;
  for (const PlaceData paint : list.Items()) paints.push_back(paint.Paint());
  return paints;
}

}  // namespace

engine::TexturePtr DrawHousePicture(PlaceData towns) {
  const std::vector<Color> walls = PaintsOf(towns["walls"]), roofs = PaintsOf(towns["roofs"]);
  auto picture = std::make_shared<engine::Texture>(
      kHousePixels, kHousePixels, engine::Texture::Options{.wrap = engine::Texture::Wrap::repeat, .mipMaps = true});
  for (int y = 0; y < kHousePixels; ++y)
    for (int x = 0; x < kHousePixels; ++x) picture->SetPixel(x, y, HousePixel(walls, roofs, x, y));
  return picture;
}

}  // namespace game
