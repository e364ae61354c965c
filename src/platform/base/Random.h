// The game's one shared random generator. It starts the same in every process until it is seeded: the application does
// that when players launch it, tests script the draws instead.
#pragma once

#include <string_view>
#include <vector>

#include "base/Math.h"

namespace engine {

class Random {
 public:
  static void Seed(int seed);
  static int SeedOf(std::string_view text);  // the same on every device and in every version

  // While this exists, all draws come from a sequence of their own; afterwards the game's goes on where it was. What
  // must look the same at every visit is built within one.
  class Seeded {
   public:
    explicit Seeded(int seed);
    Seeded(const Seeded&) = delete;
    ~Seeded();

   private:
    uint64_t before_;
  };

  static int Int(int min, int maxExclusive);  // `min` when the range is empty
  static float Float(float min, float max);   // both ends included
  static float Value() { return Float(0, 1); }
  static Vec3 OnUnitSphere();  // two draws: height, then angle from 0 to 1
  static Vec3 InUnitSphere();  // three draws: those above, then distance from 0 to 1

  // The next draws give these results, in this order; after them the generator goes on. A result outside of the range
  // that was asked for is an error line and brought into it.
  static void Script(std::vector<double> results);
  static int ScriptedLeft();
};

}  // namespace engine
