/*
 * Rasterises polygons into an RGBA picture by testing a grid of sample points in each pixel and
 * storing the covered share as alpha.
 */
#include "scenery/models/EmblemPicture.h"

namespace game {
namespace {

using engine::Vec2;

constexpr int kSamples = 4;  // a side, for soft edges

bool Covers(const Emblem& emblem, Vec2 point) {
  bool inside = false;
  for (const auto& polygon : emblem) {
    for (size_t i = 0, before = polygon.size() - 1; i < polygon.size(); before = i++) {
      const Vec2 a = polygon[i], b = polygon[before];
      // Horizontal edges are skipped here too, so the division below never meets zero.
      if ((a.y > point.y) == (b.y > point.y)) continue;
      // Each edge to the right of the point flips the result, across all polygons together, which
      // makes overlaps holes.
      if (point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
  }
  return inside;
}

}  // namespace

std::vector<uint8_t> EmblemPicture(const Emblem& emblem, int size) {
  std::vector<uint8_t> pixels(size_t(size) * size_t(size) * 4, 255);
  const float step = 2.0f / float(size * kSamples);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      int covered = 0;
      for (int sample = 0; sample < kSamples * kSamples; ++sample) {
        const int column = x * kSamples + sample % kSamples, row = y * kSamples + sample / kSamples;
        covered += Covers(emblem, (Vec2(column, row) + 0.5f) * step - 1.0f);
      }
      // With 8 of 16 samples covered, alpha is 8 * 255 / 16 = 127.
      pixels[(size_t(y) * size_t(size) + size_t(x)) * 4 + 3] = uint8_t(covered * 255 / (kSamples * kSamples));
    }
  }
  return pixels;
}

}  // namespace game
