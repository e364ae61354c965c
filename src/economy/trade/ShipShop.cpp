/*
 * Keeps a station's ships as a list plus two flags that put whole groups, premium or not, on sale.
 * A save holds the flags and only those ships that they do not cover. The covered ones are
 * stripped before writing and come back when the list is next asked for. That is why GetShips and
 * GetShipsNum go through UpdateShipsList first.
 */
#include "economy/trade/ShipShop.h"

#include "core/services/DevLog.h"
#include "state/saves/SaveFields.h"
#include "universe/ships/templates/ShipData.h"

namespace game {
namespace {

struct Offer {
  ePlayerShip ship;
  bool premium;
};

// All ships that can be sold, by their numbers. Their models need not be built for that.
const std::vector<Offer>& Catalogue() {
  // Built at the first call and shared by all shops from then on.
  static const std::vector<Offer> catalogue = [] {
    std::vector<Offer> offers;
    for (const ePlayerShip ship : engine::ValuesOf<ePlayerShip>()) {
      const engine::Json* const data = ShipData::Ship(eShip(int(ship)));
      // A number without ship data is left out, so no group can offer it.
      if (data) offers.push_back({ship, engine::JsonBool(*data, "premium")});
    }
    return offers;
  }();
  return catalogue;
}

const char* TrueOrFalse(bool value) {
  return value ? "True" : "False";
}

}  // namespace

ShipShop::ShipShop(const std::string& id, bool fromLoad) {
  if (fromLoad) {
    LoadFromString(id);
  } else {
    fleetID = id;
  }
}

bool ShipShop::IsInGroupOnSale(bool premium) const {
  return premium ? hasAllPremiumShips : hasAllNonPremiumShips;
}

void ShipShop::UpdateShipsList() {
  if (shipsUpdated) return;
  // Set before the early return too, so a shop without groups is not looked at again.
  shipsUpdated = true;
  if (!hasAllNonPremiumShips && !hasAllPremiumShips) return;
  if (DevLog::active) {
    DevLog::Log(fmt::format(">>>>>>>>>>>>>> UpdateShipsList {} {}", TrueOrFalse(hasAllNonPremiumShips),
                            TrueOrFalse(hasAllPremiumShips)));
  }
  for (const Offer& offer : Catalogue())
    if (IsInGroupOnSale(offer.premium)) AddUnlessListed(offer.ship);
}

void ShipShop::AddUnlessListed(ePlayerShip s) {
  // A ship may have been added singly before its group came on sale.
  if (std::ranges::find(ships, s) == ships.end()) ships.push_back(s);
}

std::vector<ePlayerShip> ShipShop::GetShips() {
  UpdateShipsList();
  return ships;
}

int ShipShop::GetShipsNum() {
  UpdateShipsList();
  return int(ships.size());
}

void ShipShop::RemoveShip(ePlayerShip s) {
  const auto found = std::ranges::find(ships, s);
  if (found != ships.end()) ships.erase(found);
}

void ShipShop::AddAllPremiumShips() {
  hasAllPremiumShips = true;
  // The ships go in at once, as UpdateShipsList does nothing more once it has run.
  for (const Offer& offer : Catalogue())
    if (offer.premium) AddUnlessListed(offer.ship);
}

void ShipShop::AddAllNonPremiumShips() {
  hasAllNonPremiumShips = true;
  for (const Offer& offer : Catalogue())
    if (!offer.premium) AddUnlessListed(offer.ship);
}

void ShipShop::StripShipsListBeforeSave() {
  // Lets the next GetShips put the stripped groups back.
  shipsUpdated = false;
  if (!hasAllPremiumShips && !hasAllNonPremiumShips) return;
  // Both groups together make up the catalogue, so there is no need to go through it.
  if (hasAllPremiumShips && hasAllNonPremiumShips) return ships.clear();
  for (const Offer& offer : Catalogue())
    if (IsInGroupOnSale(offer.premium)) std::erase(ships, offer.ship);
}

std::string ShipShop::GetSaveString() {
  StripShipsListBeforeSave();
  std::string saved =
      fmt::format("{}@{}@{}@{}@", fleetID, pricePercent, hasAllPremiumShips ? 1 : 0, hasAllNonPremiumShips ? 1 : 0);
  for (const ePlayerShip ship : ships) saved += fmt::format("{}@", int(ship));
  return saved;
}

void ShipShop::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  shipsUpdated = false;
  fleetID = fields.Text(0);
  pricePercent = fields.Int(1);
  hasAllPremiumShips = fields.View(2) == "1";
  hasAllNonPremiumShips = fields.View(3) == "1";
  // Ships begin at field 4. Each is followed by a separator, so the last field is empty and is not
  // read: x@100@1@0@7@ has six fields and yields ship 7 alone.
  for (int i = 4; i < fields.Count() - 1; ++i) ships.push_back(fields.Enum<ePlayerShip>(i));
}

}  // namespace game
