#include "economy/trade/TransactionWindow.h"

#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WareIcons.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "ui/buttons/MUI_click_Effect.h"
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

}  // namespace

BEHAVIOUR_TABLE(TransactionWindow) {}

int TransactionWindow::GetSpread(eNation nation) {
  return std::max(0, (105 - Reputation::Get(nation)) / 5 - Skills::GetValue(eSkill::lowerSpread));
}

void TransactionWindow::OnCreate() {
  FactoryManager::FillDemandArray(Player::GetDockFleetID(), production, demand);
  const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
  if (!station) return;
  nation = station->GetNation();
  spread = GetSpread(nation);
}

bool TransactionWindow::IsUnwanted(eWare ware) const {
  return Ware::NeedDemandToSell(ware) && demand[size_t(ware)] < 1;
}

int TransactionWindow::GetSellPrice(eWare ware, int stock) const {
  return IsUnwanted(ware) ? 1 : Ware::GetPrice(ware, stock);
}

void TransactionWindow::Setup(ShopDataPtr upper, ShopDataPtr lower) {
  shop1 = std::move(upper);
  shop2 = std::move(lower);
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
  const bool up = shop != shop1;
  SetupButtons(up ? shop2 : shop1, up ? shop1 : shop2, up);
  warehouseWindow->MarkWare(ware, shopFrom.get());
}

void TransactionWindow::PrintAmounts() const {
  if (shop1->ship && shop2->ship) return Write(amounts, "");
  const ShopData &station = shop1->ship ? *shop2 : *shop1, &hold = shop1->ship ? *shop1 : *shop2;
  Write(amounts,
        Trl::GetFormat("tUI_StockAndHold", Accent(station.shop->GetNum(wareID)), Accent(hold.shop->GetNum(wareID))));
}

TransactionWindow::Quote TransactionWindow::QuoteFor(const ShopData& from, const ShopData& to) const {
  if (from.IsShipOrPlayerBase() && to.IsShipOrPlayerBase()) return {"tMove_CTA"};
  if (!from.IsShipOrPlayerBase()) {
    const int stock = from.shop->GetNum(wareID);
    return {"tBuy_CTA", 0, GetBuyPrice(Ware::GetPrice(wareID, stock)), HintFor(stock)};
  }
  const int stock = to.shop->GetNum(wareID);
  return {"tSell_CTA", GetSellPrice(wareID, stock), 0,
          IsUnwanted(wareID) ? Advice(kWarningAdvice, "tNoDenamdDontSell") : HintFor(stock)};
}

std::string TransactionWindow::HintFor(int stock) const {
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
  sPrice = quote.sPrice;
  bPrice = quote.bPrice;
  Write(wareState, quote.hint);

  const Direction &ahead = up ? upArrow : downArrow, &back = up ? downArrow : upArrow;
  ahead.reverse.control->Object().SetActive(false);
  back.action.control->Object().SetActive(false);
  PrintButton(ahead.action, quote);
  PrintButton(back.reverse, QuoteFor(*to, *from));
  back.reverse.control->SetEnabled(to->shop->GetNum(wareID) > 0);
  SceneObject& main = ahead.action.control->Object();
  if (auto* const window = main.GetUpwards<ControllerSelectionWindow>()) window->SelectObject(&main);
}

void TransactionWindow::PrintButton(const Button& button, const Quote& quote) const {
  const int price = quote.sPrice + quote.bPrice;
  button.control->Object().SetActive(true);
  Write(button.buttonText, Trl::Get(quote.verb));
  Write(button.priceText, price > 0 ? Trl::GetFormat("tUI_ForPrice", std::to_string(price) + Trl::credits_letter())
                                    : Trl::Get("tUI_ForFree"));
}

void TransactionWindow::DoReverseTransaction() {
  if (!shopFrom || shopTo->shop->GetNum(wareID) < 1) return;
  SetupWare(wareID, ShopDataPtr(shopTo));
  DoTransaction();
}

void TransactionWindow::DoTransaction() {
  if (!shopFrom) return;
  if (shopTo->GetFreeSpace() == 0) {
    Dialogue::Show("tD_NoSpaceToLoadCargo");
    return Hide();
  }
  if (bPrice > 0) {
    GoldManager::TryToPay(bPrice);
    if (GoldManager::PaymentFailed()) return;
  }
  GoldManager::Add(sPrice);
  const ShopDataPtr source = shopFrom;
  source->Add(wareID, -1);
  shopTo->Add(wareID, 1);
  CountUnit();
  warehouseWindow->UpdateShops();
  if (source->shop->GetNum(wareID) > 0) SetupWare(wareID, source);
}

void TransactionWindow::CountUnit() {
  if (++totalTradedAmount < kUnitsForReputation) return;
  totalTradedAmount = 0;
  Reputation::Add(nation, 1);
  Skills::AddExperienceNotFromBattle();
}

}  // namespace game
