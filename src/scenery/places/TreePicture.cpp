#include "scenery/places/TreePicture.h"

#include "base/Numbers.h"
#include "data/JsonResource.h"

namespace game {
namespace {

constexpr int kTreePixels = 128, kTreesInRow = 3, kTreeRows = 2;

// The row is [x, y, radius, light, 1 for the trunk]. Colours are weighted by alpha, so that they stay right from afar.
void DrawDisc(engine::Texture& atlas, glm::ivec2 cell, const std::vector<float>& row) {
  const engine::Vec2 middle = engine::Vec2(row[0], row[1]) * float(kTreePixels);
  const float radius = row[2] * kTreePixels;
  const auto inCell = [](float pixel) { return std::clamp(engine::ToInt(pixel), 1, kTreePixels - 2); };
  for (int y = inCell(middle.y - radius); y <= inCell(middle.y + radius); ++y) {
    for (int x = inCell(middle.x - radius); x <= inCell(middle.x + radius); ++x) {
      const float cover = radius + 0.5f - glm::distance(engine::Vec2(x, y) + 0.5f, middle);
      const glm::ivec2 pixel = cell * kTreePixels + glm::ivec2(x, y);
      atlas.SetPixel(pixel.x, pixel.y, engine::Lerp(atlas.GetPixel(pixel.x, pixel.y), {row[3], row[4], 0, 1}, cover));
    }
  }
}

// A trunk is given as a few discs with gaps between them; it reaches down to the ground.
void DrawTree(engine::Texture& atlas, glm::ivec2 cell, PlaceData discs) {
  constexpr float kTrunkPiece = 0.13f, kTrunkStep = 0.01f;
  for (const PlaceData disc : discs.Items()) {
    std::vector<float> row = disc.Numbers(5);
    if (row[4] == 0) DrawDisc(atlas, cell, row);
    const float top = row[1] + kTrunkPiece;
    for (row[1] -= kTrunkPiece; row[4] != 0 && row[1] < top; row[1] += kTrunkStep) DrawDisc(atlas, cell, row);
  }
}

}  // namespace

engine::TexturePtr DrawTreePicture(PlaceData forest) {
  const PlaceData trees(engine::JsonResource("art/trees"));
  auto atlas = std::make_shared<engine::Texture>(kTreesInRow * kTreePixels, kTreeRows * kTreePixels,
                                                 engine::Texture::Options{.mipMaps = true});
  int index = 0;
  for (const PlaceData name : forest["pictures"].Items()) {
    DrawTree(*atlas, {index % kTreesInRow, index / kTreesInRow}, trees[name.Text()]);
    ++index;
  }
  return atlas;
}

}  // namespace game
