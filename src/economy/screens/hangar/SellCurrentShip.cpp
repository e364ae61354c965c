/*
 * Prices the ship in the hangar and sells it to the station where the player is docked. Print
 * works out the offer; Click runs it again and hands ship and price to a routine, which asks the
 * player and then moves the ship into the station's shop. The routine holds its own copies of
 * both, so a Print during a question does not change the deal.
 */
#include "economy/screens/hangar/SellCurrentShip.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(SellCurrentShip) {
  table.Operation<&SellCurrentShip::Click>("Click");
}

void SellCurrentShip::Print() {
  if (!PlayerShipsInBase::currentShip) return;
  ship = PlayerShipsInBase::playerPlane;
  const FleetPtr station = FleetManager::GetFleetFromAllSystems(Player::GetDockFleetID());
  // The base is 25 percent, also without a station. A reputation of 40 adds 10, so a list price of
  // 20000 gives 35 * 20000 / 100 = 7000.
  const int percent = 25 + (station ? Reputation::Get(station->GetNation()) / 4 : 0);
  price = percent * ShipShopParams::ListPriceOf(*PlayerShipsInBase::currentShip) / 100;
  Write(priceText, wording::Price(price));
}

void SellCurrentShip::Click() {
  if (Dialogue::IsVisible()) return;
  if (Player::GetShipsInCurrentBaseCount() <= 1) return Dialogue::Refuse("tD_SellLastShip");
  Print();
  if (ship) Run(AskAndSell(ship, price));
}

Routine SellCurrentShip::AskAndSell(PlayerShipPtr sold, int offer) {
  if (ShipsManager::IsPlayerTransporter(sold->shipID) && Player::HasOnlyOneTransporter()) {
    const bool doesWithout = co_await Question("tD_SellLastTransporter");
    if (!doesWithout) co_return;
  }
  const std::string question =
      Trl::GetFormat("tD_SellShipQuestion", wording::White(sold->GetPlaneName()), Accent(offer));
  const bool isAgreed = co_await Question(question, Question::destructive);
  if (!isAgreed || Player::GetPlaneIndex(sold) < 0) co_return;  // a ship of the shop is not the player's to sell

  GoldManager::Add(offer);
  const std::string station = Player::GetDockFleetID();
  // A station without a ship shop gets one below, so the sold ship has a place to go.
  const ShipShopPtr shop = ShopManager::GetShipShop(station);
  (shop ? shop : ShopManager::AddShipShop(station))->AddShip(ePlayerShip(sold->shipID));
  Player::RemoveShip(sold);
  ship = nullptr;
  // The hangar still points at the sold ship, so index and shown plane are renewed before the game
  // is saved.
  if (playerPlanes) playerPlanes->ResetIndex();
  PlayerShipsInBase::RefreshPlayerPlane();
  PlayerShipsInBase::SaveGameNow();
  Dialogue::Show("tD_ShipSold");
  MUI_Sound::Play(UiSound::reward);
  Show(ourWindow, false);
  Show(windowAfterSell, true);
}

}  // namespace game
