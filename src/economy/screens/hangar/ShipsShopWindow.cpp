#include "economy/screens/hangar/ShipsShopWindow.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "economy/screens/hangar/ShipCaption.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "flight/ship/PlaneBody.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "state/player/Skills.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(ShipsShopWindow) {
  table.Operation<&ShipsShopWindow::ShowNextShip>("ShowNextShip");
  table.Operation<&ShipsShopWindow::ShowPrevShip>("ShowPrevShip");
  table.Operation<&ShipsShopWindow::Buy>("Buy");
}

std::vector<ePlayerShip> ShipsShopWindow::GetOffers() {
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  std::vector<ePlayerShip> offers = shop ? shop->GetShips() : std::vector<ePlayerShip>();
  std::erase_if(offers, [](ePlayerShip id) { return !ShipsManager::GetPrefab(eShip(id), false); });
  return offers;
}

void ShipsShopWindow::OnEnable() {
  ships = GetOffers();
  if (ships.empty()) return Leave();
  if (index >= int(ships.size())) index = 0;
  LoadShip();
}

void ShipsShopWindow::Leave() {
  Show(ourWindow, false);
  Show(backToWindow, true);
}

void ShipsShopWindow::Page(int step) {
  const int count = int(ships.size());
  if (count == 0) return;
  index = (index + step + count) % count;
  LoadShip();
}

void ShipsShopWindow::LoadShip() {
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  if (!shop || !playerPlanes || ships.empty()) return;
  const ePlayerShip id = ships[size_t(index)];
  playerPlanes->LoadShopShip(id);
  ShipCaption::PrintInto(textShipName, textShipDetails, fmt::format("{}/{}", index + 1, ships.size()));

  constexpr int64_t kHighest = INT32_MAX / 100;  // the percentage comes from a campaign; the skill is another one
  const int64_t listPrice = ShipShopParams::ListPriceOf(*ShipsManager::GetPrefab(eShip(id), true));
  price = Skills::ModifyShipPrice(int(std::clamp<int64_t>(listPrice * shop->pricePercent / 100, 0, kHighest)));
  Write(textPrice, wording::Price(price));
}

void ShipsShopWindow::Buy() {
  if (!ships.empty() && !Dialogue::IsVisible()) Run(AskAndBuy());
}

Routine ShipsShopWindow::AskAndBuy() {
  const ePlayerShip id = ships[size_t(index)];
  const int askedPrice = price;
  const std::string name = wording::White(Player::CreatePlayerPlane(eShip(id), "")->GetPlaneName());
  const std::string question = Trl::GetFormat("tD_BuyShipQuestion", name, Accent(askedPrice));
  const bool isAgreed = co_await Question(question);
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  if (!isAgreed || !shop) co_return;
  GoldManager::TryToPay(askedPrice);
  if (GoldManager::PaymentFailed()) co_return;
  const PlayerShipPtr bought = Player::AddShip(eShip(id));
  shop->RemoveShip(id);
  for (int i = 0; i < 3; ++i) Skills::AddExperienceNotFromBattle();
  PlayerShipsInBase::LoadPlane(bought);
  PlayerShipsInBase::SaveGameNow();
  Dialogue::Show(Trl::GetFormat("tD_BuyShipEnd", name));
  Leave();
}

}  // namespace game
