// An amount of each ware, never below 0.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "economy/trade/eWare.h"

namespace game {

class Warehouse {
 public:
  int GetNum(eWare w) const { return IsWare(w) ? ware[size_t(w)] : 0; }
  void Add(eWare w, int amount);  // negative amounts take away
  void Set(eWare w, int amount);
  int GetAllWaresNum() const;
  std::string GetSaveString() const;
  void LoadFromString(std::string_view s, int skip);  // leaves out that many pieces at the start

 private:
  static bool IsWare(eWare w) { return w >= eWare::oxygen && w < eWare::num; }

  std::array<int, size_t(eWare::num)> ware{};
};

}  // namespace game
