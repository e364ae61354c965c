/*
 * Looks up shops and ship shops by station id and writes both lists into one text. The templates
 * at the top serve both kinds. Get methods for a station's own shop give null when it has none,
 * Add methods make it, and GetShop falls back to the temporary one.
 */
#include "economy/trade/ShopManager.h"

#include "state/saves/SaveFields.h"

namespace game {
namespace {

// The key is a pointer to a member because the two classes keep the id under different names.
template <class Any>
std::shared_ptr<Any> Find(const std::vector<std::shared_ptr<Any>>& shops, std::string Any::*key,
                          const std::string& fleetID) {
  const auto found = std::ranges::find_if(shops, [&](const auto& shop) { return (*shop).*key == fleetID; });
  return found == shops.end() ? nullptr : *found;
}

template <class Any>
std::shared_ptr<Any> FindOrAdd(std::vector<std::shared_ptr<Any>>& shops, std::string Any::*key,
                               const std::string& fleetID) {
  if (auto found = Find(shops, key, fleetID)) return found;
  return shops.emplace_back(std::make_shared<Any>(fleetID, false));
}

template <class Any>
std::string Written(const std::vector<std::shared_ptr<Any>>& shops) {
  // The count goes first, since two lists follow each other in one text and nothing else parts
  // them.
  std::string saved = fmt::format("{}|", shops.size());
  for (const auto& shop : shops) saved += shop->GetSaveString() + "|";
  return saved;
}

// `next` moves past everything read, so the second call starts at the second count. In 2|a|b|1|c|
// the first call reads fields 0 to 2 and the second goes on at field 3.
template <class Any>
std::vector<std::shared_ptr<Any>> Read(const SaveFields& fields, int& next) {
  std::vector<std::shared_ptr<Any>> shops;
  for (int left = fields.Size(next++); left > 0; --left)
    shops.push_back(std::make_shared<Any>(fields.Text(next++), true));
  return shops;
}

}  // namespace

ShopPtr ShopManager::GetPermanentShop(const std::string& fleetID) {
  return Find(shops, &Shop::fleetIDorMaxCapacity, fleetID);
}

ShopPtr ShopManager::GetShop(const std::string& fleetID) {
  const ShopPtr own = GetPermanentShop(fleetID);
  return own ? own : GetTmpShop(fleetID);
}

ShopPtr ShopManager::GetTmpShop(const std::string& fleetID) {
  if (!tmpShop) tmpShop = std::make_shared<Shop>("", false);
  // The same object is renamed for each station, so a pointer handed out earlier shows the new id
  // too. Its wares stay as they were.
  tmpShop->fleetIDorMaxCapacity = fleetID;
  return tmpShop;
}

ShopPtr ShopManager::AddShop(const std::string& fleetID) {
  return FindOrAdd(shops, &Shop::fleetIDorMaxCapacity, fleetID);
}
ShipShopPtr ShopManager::GetShipShop(const std::string& fleetID) {
  return Find(shipShops, &ShipShop::fleetID, fleetID);
}
ShipShopPtr ShopManager::AddShipShop(const std::string& fleetID) {
  return FindOrAdd(shipShops, &ShipShop::fleetID, fleetID);
}

void ShopManager::Reset() {
  shops.clear();
  shipShops.clear();
}

std::string ShopManager::GetSaveString() {
  // LoadFromString reads in this same order.
  return Written(shops) + Written(shipShops);
}

void ShopManager::LoadFromString(std::string_view s) {
  Reset();
  const SaveFields fields(s, '|');
  int next = 0;
  shops = Read<Shop>(fields, next);
  shipShops = Read<ShipShop>(fields, next);
}

}  // namespace game
