/*
 * Asks std::random_device anew in each call and keeps no state. Int spreads the draws evenly over
 * its range; Bytes keeps the low eight bits of each.
 */
#include "base/SystemRandom.h"

#include <random>

namespace engine {

int SystemRandom::Int(int min, int maxExclusive) {
  if (maxExclusive <= min) return min;
  std::random_device source;
  return std::uniform_int_distribution<int>(min, maxExclusive - 1)(source);
}

std::string SystemRandom::Bytes(int count) {
  std::random_device source;
  std::string bytes;
  for (int i = 0; i < count; ++i) bytes += static_cast<char>(source());
  return bytes;
}

}  // namespace engine
