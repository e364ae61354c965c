/*
 * Holds the amounts within fixed limits and turns them into text and back. Add and LoadFromString
 * store through Set, which enforces the range and ignores eWare::num.
 */
#include "economy/trade/Warehouse.h"

#include <numeric>

#include "state/saves/SaveFields.h"

namespace game {
namespace {

constexpr int kMost = 100'000'000;  // all wares together still fit into an int

}  // namespace

void Warehouse::Add(eWare w, int amount) {
  // Clamping the change first keeps the sum from overflowing. Taking 8 from 5 gives -3, which Set
  // stores as 0.
  Set(w, GetNum(w) + std::clamp(amount, -kMost, kMost));
}
void Warehouse::Set(eWare w, int amount) {
  if (IsWare(w)) ware[size_t(w)] = std::clamp(amount, 0, kMost);
}

int Warehouse::GetAllWaresNum() const {
  return std::accumulate(ware.begin(), ware.end(), 0);
}

std::string Warehouse::GetSaveString() const {
  std::string saved;
  for (const int amount : ware) saved += fmt::format("{}@", amount);
  return saved;
}

void Warehouse::LoadFromString(std::string_view s, int skip) {
  ware.fill(0);
  const SaveFields fields(s, '@');
  // With skip 1, "50@7@3@" has four fields, so two wares are read and the others stay at 0.
  const int known = std::min(int(ware.size()), fields.Count() - skip - 1);  // nothing stands behind the last "@"
  for (int i = 0; i < known; ++i) Set(eWare(i), fields.Int(skip + i));
}

}  // namespace game
