// A small generator with an exact sequence: what is drawn from it (names of planets, looks of rings) is the same for
// every player and in every version, so neither its steps nor the way numbers are taken from it may change.
#pragma once

#include <cstdint>

namespace engine {

class Xorshift {
 public:
  explicit Xorshift(uint32_t seed) : state_(seed) { Advance(); }

  int Int(int min, int maxExclusive) {
    const auto size = static_cast<uint32_t>(maxExclusive) - static_cast<uint32_t>(min);
    const auto drawn = static_cast<uint32_t>(static_cast<uint64_t>(state_) * size >> 32);
    Advance();
    return static_cast<int>(static_cast<uint32_t>(min) + drawn);
  }

  float Float() {  // from 0 to just below 1
    const float drawn = static_cast<float>(state_ >> 9) / (1 << 23);
    Advance();
    return drawn;
  }

 private:
  void Advance() {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
  }

  uint32_t state_;
};

}  // namespace engine
