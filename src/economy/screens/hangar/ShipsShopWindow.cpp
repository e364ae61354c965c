/*
 * Sells the station's ships to the player. Enabling the window fetches the offers, picks an index
 * and loads that ship on the hangar's stand; paging moves the index and loads again. LoadShip also
 * sets the price that Buy checks and the buying routine charges, so it must run after each change
 * of index. With nothing on offer the window gives way to the one behind it.
 */
#include "economy/screens/hangar/ShipsShopWindow.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "economy/screens/hangar/ShipCaption.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "flight/ship/PlaneBody.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "state/player/Skills.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(ShipsShopWindow) {}

std::vector<ePlayerShip> ShipsShopWindow::GetOffers() {
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  std::vector<ePlayerShip> offers = shop ? shop->GetShips() : std::vector<ePlayerShip>();
  // PriceOf dereferences the prefab of an id, so ids without one must be dropped here.
  std::erase_if(offers, [](ePlayerShip id) { return !ShipsManager::GetPrefab(eShip(id), false); });
  return offers;
}

void ShipsShopWindow::OnEnable() {
  // The exchange returns the old list by value, while the right side refers to the member, which
  // holds the new one by the time they are compared.
  const bool areOffersNew = std::exchange(ships, GetOffers()) != ships;
  const bool areCreditsNew = std::exchange(seenCredits, GoldManager::Get()) != seenCredits;
  // FindBestOffer and LoadShip need at least one ship, so an empty list ends here.
  if (ships.empty()) return Leave();
  if (areOffersNew || areCreditsNew) index = FindBestOffer();
  LoadShip();
}

// With too few credits for any of them, the cheapest one is what to save for.
int ShipsShopWindow::FindBestOffer() const {
  // Tuples compare from left to right: not owned comes first, then payable, then price. If 300 and
  // 450 can be paid and 900 cannot, 450 wins; if none can, the negated prices make -300 the
  // highest, so 300 wins. A ship not owned beats an owned one even when it cannot be paid.
  const auto rank = [](ePlayerShip id) {
    const bool isOwned = std::ranges::find(Player::planes, eShip(id), &PlayerShip::shipID) != Player::planes.end();
    const int price = PriceOf(id);
    return std::tuple(!isOwned, GoldManager::CanPay(price), GoldManager::CanPay(price) ? price : -price);
  };
  return int(std::ranges::max_element(ships, {}, rank) - ships.begin());
}

int ShipsShopWindow::PriceOf(ePlayerShip id) {
  constexpr int64_t kHighest = INT32_MAX / 100;  // the percentage comes from a campaign; the skill is another one
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  const int64_t listPrice = ShipShopParams::ListPriceOf(*ShipsManager::GetPrefab(eShip(id), true));
  // Multiplied in 64 bits and clamped before it becomes an int again: 40000 at 120 percent gives
  // 48000. The cap of INT32_MAX / 100 leaves room for one more multiplication by a percentage up
  // to 100.
  const int64_t asked = listPrice * (shop ? shop->pricePercent : 100) / 100;
  return Skills::ModifyShipPrice(int(std::clamp<int64_t>(asked, 0, kHighest)));
}

void ShipsShopWindow::Leave() {
  Show(ourWindow, false);
  Show(backToWindow, true);
}

void ShipsShopWindow::Page(int step) {
  const int count = int(ships.size());
  if (count == 0) return;
  // Adding the count keeps the sum from going below zero: of 5 ships, a step of -1 from 0 gives 4
  // % 5 = 4, and a step of 1 from 4 gives 5 % 5 = 0.
  index = (index + step + count) % count;
  LoadShip();
}

void ShipsShopWindow::LoadShip() {
  if (!playerPlanes || ships.empty()) return;
  const ePlayerShip id = ships[size_t(index)];
  // Comes before the caption, which reads the ship from the hangar's shared state and not from the
  // id.
  playerPlanes->LoadShopShip(id);
  ShipCaption::PrintInto(textShipName, textShipDetails, fmt::format("{}/{}", index + 1, ships.size()));
  price = PriceOf(id);
  AskedPrice::Show(textPrice, price);
}

void ShipsShopWindow::Buy() {
  if (ships.empty() || Dialogue::IsVisible()) return;
  if (!GoldManager::CanPay(price)) return GoldManager::TryToPay(price);  // it says what is missing
  Run(AskAndBuy());
}

Routine ShipsShopWindow::AskAndBuy() {
  // Id and price are copied before the question, so the player pays what was asked for the ship
  // that was named.
  const ePlayerShip id = ships[size_t(index)];
  const int askedPrice = price;
  const std::string name = wording::White(Player::CreatePlayerPlane(eShip(id), "")->GetPlaneName());
  const std::string question = Trl::GetFormat("tD_BuyShipQuestion", name, Accent(askedPrice));
  const bool isAgreed = co_await Question(question);
  // The shop is looked up after the answer, as the wait may last many frames.
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  if (!isAgreed || !shop) co_return;
  GoldManager::TryToPay(askedPrice);
  // The ship is added and taken from the shop after the payment has gone through, so a failed one
  // changes neither.
  if (GoldManager::PaymentFailed()) co_return;
  const PlayerShipPtr bought = Player::AddShip(eShip(id));
  shop->RemoveShip(id);
  for (int i = 0; i < 3; ++i) Skills::AddExperienceNotFromBattle();
  PlayerShipsInBase::LoadPlane(bought);
  PlayerShipsInBase::SaveGameNow();
  Dialogue::Show(Trl::GetFormat("tD_BuyShipEnd", name));
  MUI_Sound::Play(UiSound::buy);
  Leave();
}

}  // namespace game
