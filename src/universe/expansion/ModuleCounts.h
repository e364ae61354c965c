// How many modules of each kind a star system has, whoever owns them: what is rarest there is built next.
#pragma once

#include <array>
#include <span>

namespace game {

class StarSystem;

class ModuleCounts {
 public:
  static ModuleCounts OfMines(const StarSystem& ss);       // by what they dig: oxygen to uranium
  static ModuleCounts OfRefineries(const StarSystem& ss);  // farm to fuel refinery
  static ModuleCounts OfStations(const StarSystem& ss);    // farm to shipyard

  void Weigh(std::span<const float> weights);
  int Rarest() const;  // the last one of several

 private:
  explicit ModuleCounts(int count) : count_(count) {}
  template <class KindOf>
  static ModuleCounts Collect(const StarSystem& ss, int count, KindOf kindOf);

  std::array<float, 7> numbers_{};
  int count_;
};

}  // namespace game
