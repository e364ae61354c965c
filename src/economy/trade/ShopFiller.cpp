/*
 * Sets every ware of a shop to a random amount, shifted by what the docked station makes and
 * needs.
 */
#include "economy/trade/ShopFiller.h"

#include "base/Random.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/Shop.h"
#include "state/player/Player.h"

namespace game {
namespace {

int DrawStock(eWare ware, int made, int needed) {
  constexpr int kPerUnit = 8;
  const bool isDugUp = ware == eWare::metal_ores || ware == eWare::minerals || ware == eWare::uranium;
  // Ores, minerals and uranium are in stock only where they are made.
  if (isDugUp && made == 0) return 0;
  if (made + needed == 0 && engine::Random::Int(0, 3) == 0) return 0;
  // With two more needed than made, even a draw of 13 gives 13 - 16 = -3, which becomes 0.
  return std::max(0, engine::Random::Int(8, 13) + kPerUnit * (made - needed));
}

}  // namespace

void ShopFiller::Fill(Shop& shop) {
  FactoryManager::WareAmounts production, demand;
  FactoryManager::FillDemandArray(Player::GetDockFleetID(), production, demand);
  for (size_t ware = 0; ware < production.size(); ++ware)
    shop.Set(eWare(ware), DrawStock(eWare(ware), production[ware], demand[ware]));
}

}  // namespace game
