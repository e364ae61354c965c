/*
 * Fills the rows from a station's stock and moves a marker behind one of them. Rows stand in the
 * order of eWare, so a ware's number is also its row's index.
 */
#include "economy/trade/PriceBoard.h"

#include "core/services/Trl.h"
#include "economy/trade/TransactionWindow.h"
#include "economy/trade/Ware.h"
#include "graphics/Text3D.h"
#include "ui/builders/Build.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(PriceBoard) {}

void PriceBoard::Print(const ShopData& station, const TransactionWindow& market) {
  constexpr int kPlenty = 13;  // from here on it is a good time to buy
  // At the player's own base wares are only moved, so the price column and its heading stay empty.
  const bool hasPrices = !ShopData::IsPlayerBase();
  priceHeading->Object().SetActive(hasPrices);
  for (size_t i = 0; i < rows.size(); ++i) {
    const int stock = station.shop->GetNum(eWare(i));
    // What is not in stock can only be sold, perhaps for next to nothing.
    const int price = stock > 0 ? Ware::GetPrice(eWare(i), stock) : market.GetSellPrice(eWare(i), stock);
    Write(rows[i].stock, stock > 0 ? std::to_string(stock) : "–");
    Write(rows[i].price, hasPrices ? std::to_string(price) + Trl::credits_letter() : "");
    const Tone tone = stock > 0 ? Tone::text : Tone::second;
    rows[i].name->SetColor(Build::ColourOf(tone));
    // The good-time colour needs prices as well as 13 units; otherwise the number is toned like
    // the name.
    rows[i].stock->SetColor(Build::ColourOf(hasPrices && stock >= kPlenty ? Tone::success : tone));
  }
}

void PriceBoard::Mark(eWare ware) {
  Show(mark, ware != eWare::num);
  // `num` means no ware and lies one past the last row, so it must not reach the lookup below.
  if (ware == eWare::num) return;
  const Vec3 place = mark->Place().LocalPosition();
  mark->Place().SetLocalPosition({place.x, rows[size_t(ware)].name->Place().LocalPosition().y, place.z});
}

}  // namespace game
