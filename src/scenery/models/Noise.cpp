/*
 * Gives repeatable noise in space, built from a hash of whole grid points. ValueNoise blends the
 * eight hashed corners of a cell; LayeredNoise and RidgeNoise add ever finer layers of it at
 * halved weights and divide by the sum of weights, so they need at least one layer.
 */
#include "scenery/models/Noise.h"

namespace game {
namespace {

using engine::Vec3;

// Turns the grid from layer to layer, so that its lines never lie on each other.
const glm::mat3 kLayerTurn(0.00f, 0.80f, 0.60f, -0.80f, 0.36f, -0.48f, -0.60f, -0.48f, 0.64f);

float GridValue(int x, int y, int z) {
  // Unsigned overflow wraps, so negative coordinates are fine too.
  uint32_t n = uint32_t(x) * 798694733u ^ uint32_t(y) * 1821285621u ^ uint32_t(z) * 458671337u;
  n = (n ^ n >> 15) * 1249646035u;
  n ^= n >> 13;
  n *= 2246822507u;
  n ^= n >> 16;
  // A float holds 24 bits exactly, so the result runs from 0 to 1 inclusive.
  return float(n & 0xffffff) / 16777215.0f;
}

float Mix(float a, float b, float t) {
  return a + (b - a) * t;
}

}  // namespace

float ValueNoise(Vec3 at) {
  // Rounding down, not toward 0, keeps f in 0..1: -0.3 lies in cell -1 at 0.7.
  const Vec3 cell = glm::floor(at);
  Vec3 f = at - cell;
  // Flattens the blend at both ends, which hides the cell borders.
  f = f * f * f * (f * (f * 6.0f - 15.0f) + 10.0f);
  const int x = int(cell.x), y = int(cell.y), z = int(cell.z);
  const auto row = [&](int dy, int dz) {
    return Mix(GridValue(x, y + dy, z + dz), GridValue(x + 1, y + dy, z + dz), f.x);
  };
  return Mix(Mix(row(0, 0), row(1, 0), f.y), Mix(row(0, 1), row(1, 1), f.y), f.z);
}

float LayeredNoise(Vec3 at, int layers) {
  float sum = 0, weight = 0.5f, total = 0;
  for (int i = 0; i < layers; ++i) {
    sum += weight * ValueNoise(at);
    total += weight;
    at = kLayerTurn * at * 2.03f + Vec3(17.3f, 9.1f, 4.7f);
    weight *= 0.5f;
  }
  return sum / total;
}

float RidgeNoise(Vec3 at, int layers) {
  float sum = 0, weight = 0.5f, total = 0;
  for (int i = 0; i < layers; ++i) {
    // Highest where the noise is 0.5: noise 0.25 gives ridge 0.5, squared 0.25.
    const float ridge = 1 - std::abs(ValueNoise(at) * 2 - 1);
    sum += weight * ridge * ridge;
    total += weight;
    at = kLayerTurn * at * 2.07f + Vec3(5.3f, 19.1f, 7.7f);
    weight *= 0.5f;
  }
  return sum / total;
}

}  // namespace game
