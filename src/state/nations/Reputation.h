// How each nation thinks of the player, from 0 to 100; below 1 it is hostile.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "state/nations/eNation.h"

namespace game {

class Reputation {
 public:
  static void Init();
  static int Get(eNation n);
  static void Add(eNation n, int val);
  static void Set(eNation n, int val);
  static void SetIfOver(eNation n, int val);   // lowers it to val
  static void SetIfBelow(eNation n, int val);  // raises it to val

  static std::string GetSaveString();
  static bool LoadFromString(std::string_view s);  // false when there is nothing in it

 private:
  static inline std::array<int, size_t(eNation::num)> reputation{100, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};
};

}  // namespace game
