/*
 * Turns a chosen ware into two quoted deals, one each way between two stocks, and carries them out
 * a unit at a time. Setup supplies the stocks, SetupWare picks the ware, and SetupButtons fixes
 * shopFrom and shopTo, between which the two Do methods trade. QuoteFor prices a deal for the
 * buttons and again in Trade, so both follow one rule. After a unit GoOn sets everything up anew,
 * because the price moves with the stock. While shopFrom is null, nothing is traded.
 */
#include "economy/trade/TransactionWindow.h"

#include "core/services/Trl.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WareIcons.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "input/TapGuard.h"
#include "mission/dialogue/Dialogue.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/RepeatWhileHeld.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr int kUnitsForReputation = 5;
constexpr const char *kStrongAdvice = "#55ff99ff", *kMildAdvice = "#55ff99bb", *kWarningAdvice = "#ffff99ff";

std::string Advice(const char* colour, const char* key) {
  return fmt::format("<color={}>{}</color> ", colour, Trl::Get(key));
}

// The one that takes its place in the list, which begins with the dearest; the last one has none behind it.
eWare WareAfter(eWare soldOut, const Shop& hold) {
  // Lower numbers are tried first, from the nearest on. With ware 5 gone and 3 and 8 left, 3 is
  // chosen; 8 only if nothing lower is there.
  for (int ware = int(soldOut) - 1; ware >= 0; --ware)
    if (hold.GetNum(eWare(ware)) > 0) return eWare(ware);
  for (int ware = int(soldOut) + 1; ware < int(eWare::num); ++ware)
    if (hold.GetNum(eWare(ware)) > 0) return eWare(ware);
  return eWare::num;
}

}  // namespace

BEHAVIOUR_TABLE(TransactionWindow) {}

int TransactionWindow::GetSpread(eNation nation) {
  // A reputation of 50 without the skill gives 55 / 5 = 11 percent. From 105 on, or with enough
  // skill, it is 0 and never less.
  return std::max(0, (105 - Reputation::Get(nation)) / 5 - Skills::GetValue(eSkill::lowerSpread));
}

void TransactionWindow::OnCreate() {
  FactoryManager::FillDemandArray(Player::GetDockFleetID(), production, demand);
  const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
  // Without a station the spread stays at 10 and the nation at its default.
  if (!station) return;
  nation = station->GetNation();
  spread = GetSpread(nation);
}

bool TransactionWindow::IsUnwanted(eWare ware) const {
  return Ware::NeedDemandToSell(ware) && demand[size_t(ware)] < 1;
}

// No more than the station would ask for the same unit right afterwards, or a circle of deals would earn money.
int TransactionWindow::GetSellPrice(eWare ware, int stock) const {
  // A base price of 330 at stock 10 gives 330, but at stock 11 only 321. Without a spread the
  // station would then sell for 321, so it pays no more than that.
  return IsUnwanted(ware) ? 1 : std::min(Ware::GetPrice(ware, stock), GetBuyPrice(Ware::GetPrice(ware, stock + 1)));
}

void TransactionWindow::Setup(ShopDataPtr upper, ShopDataPtr lower) {
  shop1 = std::move(upper);
  shop2 = std::move(lower);
  // The former choice refers to the old stocks and has to go with them.
  Hide();
}

void TransactionWindow::Hide() {
  shopFrom = shopTo = nullptr;
  Show(deal, false);
  Write(tip, shop2 ? Trl::Get("tUI_ChooseWare") : "");
  warehouseWindow->MarkWare(eWare::num, nullptr);
}

void TransactionWindow::SetupWare(eWare ware, const ShopDataPtr& shop) {
  if (!shop1 || !shop2) return;
  wareID = ware;
  Show(deal, true);
  Write(tip, "");
  Write(wareName, Ware::GetWareName(ware));
  wareIcon->SetMaterial(WareIcons::GetIcon(ware));
  PrintAmounts();
  // Only the pointer is compared: whatever is not the upper stock counts as the lower one.
  const bool up = shop != shop1;
  SetupButtons(up ? shop2 : shop1, up ? shop1 : shop2, up);
  // Must follow SetupButtons, which sets shopFrom.
  warehouseWindow->MarkWare(ware, shopFrom.get());
}

void TransactionWindow::PrintAmounts() const {
  // Between two ships there is no station whose stock could be shown.
  if (shop1->ship && shop2->ship) return Write(amounts, "");
  const ShopData &station = shop1->ship ? *shop2 : *shop1, &hold = shop1->ship ? *shop1 : *shop2;
  Write(amounts,
        Trl::GetFormat("tUI_StockAndHold", Accent(station.shop->GetNum(wareID)), Accent(hold.shop->GetNum(wareID))));
}

TransactionWindow::Quote TransactionWindow::QuoteFor(const ShopData& from, const ShopData& to) const {
  // Both stocks belong to the player, so the unit moves for free.
  if (from.IsShipOrPlayerBase() && to.IsShipOrPlayerBase()) return {"tMove_CTA"};
  if (!from.IsShipOrPlayerBase()) {
    const int stock = from.shop->GetNum(wareID);
    return {"tBuy_CTA", 0, GetBuyPrice(Ware::GetPrice(wareID, stock)), HintFor(stock)};
  }
  // Buying or selling, the price depends on the station's stock, never on the hold's.
  const int stock = to.shop->GetNum(wareID);
  return {"tSell_CTA", GetSellPrice(wareID, stock), 0,
          IsUnwanted(wareID) ? Advice(kWarningAdvice, "tNoDenamdDontSell") : HintFor(stock)};
}

std::string TransactionWindow::HintFor(int stock) const {
  // The order matters: from 13 units on, the advice to buy wins over the warning about missing
  // demand. 9 to 12 units give no advice, 6 to 8 a mild one to sell, and 5 or fewer a strong one.
  if (stock > 15) return Advice(kStrongAdvice, "tTimeToBuyNow");
  if (stock > 12) return Advice(kMildAdvice, "tTimeToBuy");
  if (IsUnwanted(wareID)) return Advice(kWarningAdvice, "tNoDenamdDontSell");
  if (stock > 8) return "";
  return stock > 5 ? Advice(kMildAdvice, "tTimeToSell") : Advice(kStrongAdvice, "tTimeToSellNow");
}

void TransactionWindow::SetupButtons(const ShopDataPtr& from, const ShopDataPtr& to, bool up) {
  shopFrom = from;
  shopTo = to;
  const Quote quote = QuoteFor(*from, *to);
  Write(wareState, quote.hint);

  // Each arrow holds two buttons in one place. The one ahead shows its action, the one back its
  // reverse, and their counterparts are hidden.
  const Direction &ahead = up ? upArrow : downArrow, &back = up ? downArrow : upArrow;
  ahead.reverse.control->Object().SetActive(false);
  back.action.control->Object().SetActive(false);
  back.reverse.control->SetEnabled(to->shop->GetNum(wareID) > 0);
  PrintButton(ahead.action, quote);
  PrintButton(back.reverse, QuoteFor(*to, *from));
  SceneObject &main = ahead.action.control->Object(), &other = back.reverse.control->Object();
  auto* const pad = main.GetUpwards<ControllerSelectionWindow>();
  if (!pad) return;
  pad->SetDefaultFirstSelected(&main);
  // A player who is on the way-back button stays there, so that it can be pressed again, unless it
  // has just been disabled.
  if (pad->GetSelectedObject() != &other || back.reverse.control->IsDisabled()) pad->SelectObject(&main);
}

void TransactionWindow::PrintButton(const Button& button, const Quote& quote) const {
  // At most one of the two is above 0, so the sum is the price to show.
  const int price = quote.sPrice + quote.bPrice;
  button.control->Object().SetActive(true);
  Write(button.buttonText, Trl::Get(quote.verb));
  AskedPrice::Show(button.priceText, quote.bPrice,
                   price > 0 ? Trl::GetFormat("tUI_ForPrice", std::to_string(price) + Trl::credits_letter())
                             : Trl::Get("tUI_ForFree"));
}

void TransactionWindow::DoTransaction() {
  if (shopFrom) Trade(shopFrom, shopTo);
}

void TransactionWindow::DoReverseTransaction() {
  if (shopFrom && shopTo->shop->GetNum(wareID) > 0) Trade(shopTo, shopFrom);
}

// The stocks are taken by value, as the arguments are shopFrom and shopTo themselves, which Hide
// and SetupButtons overwrite.
void TransactionWindow::Trade(ShopDataPtr from, ShopDataPtr to) {
  // A capacity of -1 always leaves less than 0 here, so a stock without a limit is never full.
  if (to->GetFreeSpace() == 0) {
    Dialogue::Refuse("tD_NoSpaceToLoadCargo");
    return Hide();
  }
  // Quoted before the unit moves, as the price would otherwise be that of the changed stock.
  const Quote quote = QuoteFor(*from, *to);
  if (quote.bPrice > 0) {
    GoldManager::TryToPay(quote.bPrice);
    // Payment comes before the wares, so a refusal leaves both stocks as they were.
    if (GoldManager::PaymentFailed()) return;
  }
  GoldManager::Add(quote.sPrice);
  from->Add(wareID, -1);
  to->Add(wareID, 1);
  CountUnit();
  // The list of the choice, not `from`: on the way back the two differ. The copy still holds if
  // the refresh clears shopFrom.
  const ShopDataPtr chosenIn = shopFrom;
  warehouseWindow->UpdateShops();
  GoOn(chosenIn);
}

void TransactionWindow::GoOn(const ShopDataPtr& chosenIn) {
  if (chosenIn->shop->GetNum(wareID) > 0) return SetupWare(wareID, chosenIn);
  // Only the player's own stocks go on to another ware; a sold out station ware has no successor.
  const eWare next = chosenIn->IsShipOrPlayerBase() ? WareAfter(wareID, *chosenIn->shop) : eWare::num;
  if (next == eWare::num) return;
  SetupWare(next, chosenIn);
  // Nobody sells a ware that they have not seen.
  engine::TapGuard::Raise();
  // Only these buttons can empty the chosen stock, since the reverse ones add to it.
  for (const Direction* direction : {&upArrow, &downArrow})
    direction->action.control->Object().Get<RepeatWhileHeld>()->Stop();
}

void TransactionWindow::CountUnit() {
  // The fifth unit brings the reward and starts the count again.
  if (++totalTradedAmount < kUnitsForReputation) return;
  totalTradedAmount = 0;
  Reputation::Add(nation, 1);
  Skills::AddExperienceNotFromBattle();
}

}  // namespace game
