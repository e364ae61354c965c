/*
 * Paints four channels of layered value noise into one repeating texture. Publish registers the
 * picture under its shader name, and the first CardTexture call paints and uploads it. All
 * channels draw from one random generator in turn, so a change to the layers of one also changes
 * those after it.
 */
#include "scenery/models/GrainPicture.h"

#include <utility>

#include "base/Xorshift.h"
#include "graphics/Material.h"

namespace game {
namespace {

constexpr int kGrainSize = 512;

using GrainChannel = std::vector<float>;

// Random values on a grid of so many cells, with smooth slopes between them.
void AddGrainLayer(GrainChannel& channel, glm::ivec2 cells, float weight, bool ridged, engine::Xorshift& dice) {
  std::vector<float> grid(size_t(cells.x * cells.y));
  for (float& value : grid) value = dice.Float();
  struct Between {
    int from, to;
    float share;
  };
  const auto between = [](int pixel, int count) {
    // For pixel 300 of 9 cells, 2700 / 512 gives cell 5 and the rest, 140, a share of 0.27 before
    // smoothing.
    const int from = pixel * count / kGrainSize;
    const float f = float(pixel * count % kGrainSize) / kGrainSize;
    // The cell after the last is the first again, which makes the picture repeat without a seam.
    return Between{from, (from + 1) % count, f * f * (3 - 2 * f)};
  };
  std::array<Between, kGrainSize> columns;
  for (int x = 0; x < kGrainSize; ++x) columns[size_t(x)] = between(x, cells.x);
  std::vector<float> row(size_t(cells.x));
  auto pixel = channel.begin();
  for (int y = 0; y < kGrainSize; ++y) {
    const Between rows = between(y, cells.y);
    const float *below = &grid[size_t(rows.from * cells.x)], *above = &grid[size_t(rows.to * cells.x)];
    for (size_t i = 0; i < row.size(); ++i) row[i] = below[i] + (above[i] - below[i]) * rows.share;
    for (const Between& column : columns) {
      const float left = row[size_t(column.from)], value = left + (row[size_t(column.to)] - left) * column.share;
      // Values near 0.5 become crests of 1, while 0 and 1 fall to 0; squaring narrows the crests.
      const float ridge = 1 - std::abs(value * 2 - 1);
      *pixel++ += weight * (ridged ? ridge * ridge : value);
    }
  }
}

// Each layer is about twice as fine and half as strong as the one before; odd numbers keep their grids apart.
GrainChannel GrainLayers(glm::ivec2 cells, int layers, bool ridged, engine::Xorshift& dice) {
  GrainChannel channel(kGrainSize * kGrainSize);
  // Scales the halving weights to a sum of 1: three layers get 0.571, 0.286 and 0.143.
  float weight = 0.5f / (1 - std::pow(0.5f, float(layers)));
  for (int i = 0; i < layers; ++i, cells = cells * 2 + 1, weight /= 2)
    AddGrainLayer(channel, cells, weight, ridged, dice);
  return channel;
}

}  // namespace

void GrainPicture::Publish() {
  // The static makes later calls do nothing.
  [[maybe_unused]] static const bool published =
      (engine::Material::SetGlobalTexture("uGrain", std::make_shared<GrainPicture>()), true);
}

GrainPicture::GrainPicture() : Texture(kGrainSize, kGrainSize, {.wrap = Wrap::repeat, .mipMaps = true}) {}

uint32_t GrainPicture::CardTexture() {
  if (!std::exchange(painted_, true)) Paint();
  return Texture::CardTexture();
}

void GrainPicture::Paint() {
  // The fixed seed gives the same picture in every run.
  engine::Xorshift dice(2654435761u);
  const std::array<GrainChannel, 4> channels = {
      GrainLayers({4, 4}, 5, false, dice), GrainLayers({36, 36}, 3, false, dice), GrainLayers({9, 9}, 3, true, dice),
      GrainLayers({3, 21}, 2, false, dice)};
  std::vector<uint8_t> pixels(kGrainSize * kGrainSize * channels.size());
  for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = uint8_t(engine::Clamp01(channels[i % 4][i / 4]) * 255);
  SetPixels(pixels);
  Upload();
}

}  // namespace game
