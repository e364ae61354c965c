// The random player's own draws, apart from the game's.
#pragma once

#include <random>

namespace soak {

class Dice {
 public:
  explicit Dice(uint32_t seed) : engine_(seed) {}

  int Below(size_t count) { return int(engine_() % count); }
  bool OneIn(int count) { return Below(size_t(count)) == 0; }
  float Between(float least, float most) { return least + (most - least) * float(engine_() % 10'001) / 10'000; }
  template <class List>
  auto AnyOf(const List& list) {
    return list[size_t(Below(std::size(list)))];
  }
  // The index of one of the weights, each as often as it is large.
  size_t ByWeight(const std::vector<double>& weights) {
    return std::discrete_distribution<size_t>(weights.begin(), weights.end())(engine_);
  }

 private:
  std::mt19937 engine_;
};

}  // namespace soak
