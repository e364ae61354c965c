#include "logic/actions/trade/A_Shop_AddShip.h"

#include "economy/trade/ShopManager.h"
#include "logic/files/LogicFields.h"

namespace game {
namespace {

constexpr int kMostAtOnce = 1000;  // a list holds each single ship, and files may name any number

}  // namespace

LOGIC_KIND(A_Shop_AddShip)

void A_Shop_AddShip::LogicAction_Execute() {
  if (amount == 0) return;
  const ShipShopPtr shop = ShopManager::AddShipShop(fleetID);
  for (int i = std::min(amount, kMostAtOnce); i > 0; --i) shop->AddShip(ship);
  for (int i = std::max(amount, -kMostAtOnce); i < 0; ++i) shop->RemoveShip(ship);
}

std::string A_Shop_AddShip::Save() const {
  return JoinFields(';', ship, amount);
}
void A_Shop_AddShip::Load(std::string_view save) {
  ReadFields(save, ';', ship, amount);
  if (ship == ePlayerShip::num) ship = ePlayerShip::P_interceptor_A;  // that is no ship
}

}  // namespace game
