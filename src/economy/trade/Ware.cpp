/*
 * Gives wares their names and prices. A price is the ware's base price scaled by the stock: scarce
 * is dear, plentiful is cheap.
 */
#include "economy/trade/Ware.h"

#include "core/services/Trl.h"

namespace game {
namespace {

// In the order of eWare, whose numbers are the indexes.
constexpr int kBasePrice[] = {15, 20, 30, 50, 100, 50, 60, 90, 30, 110, 160, 170, 250, 280, 330};
static_assert(std::size(kBasePrice) == size_t(eWare::num));

}  // namespace

std::string Ware::GetWareName(eWare ware) {
  return ware == eWare::num ? "" : Trl::Get("tWare_" + engine::NameOf(ware));
}

int Ware::GetPrice(eWare w, int amount) {
  if (w < eWare::oxygen || w >= eWare::num) return 0;
  // Stock 2 or less gives 1.25, 10 gives 1, and 20 or more 0.8.
  const float factor = std::clamp(40.0f / float(std::max(amount, 0) + 30), 0.8f, 1.25f);
  return std::max(4, int(float(kBasePrice[size_t(w)]) * factor));
}

bool Ware::NeedDemandToSell(eWare w) {
  return w == eWare::metal_ores || w == eWare::minerals || w == eWare::uranium || w == eWare::metal_parts ||
         w == eWare::chemicals;
}

}  // namespace game
