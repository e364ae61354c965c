/*
 * Gathers every match between what is made here and what another station needs, then draws one of
 * them. The names are written only when a match exists.
 */
#include "economy/trade/TradingHelper.h"

#include "base/Random.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/Ware.h"
#include "quests/jobs/QuestHelper.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

struct FleetWare {
  FleetPtr fleet;
  eWare ware;
};

}  // namespace

bool TradingHelper::FindBestDeal(std::string& cargo, std::string& to) {
  const std::string here = Player::GetDockFleetID();
  FactoryManager::WareAmounts madeHere, production, demand;
  // Only the wares made here matter; `demand` is filled again for each station below.
  FactoryManager::FillDemandArray(here, madeHere, demand);

  std::vector<FleetWare> deals;
  for (const FleetPtr& station : FleetManager::GetAllFleets()) {
    if (!station->HasHangar() || station->id.empty()) continue;
    // The docked station, the player's own fleet and stations without a name make no tip.
    if (station->id == here || station->IsPlayerFleet() || station->GetMyName().empty()) continue;
    FactoryManager::FillDemandArray(station->id, production, demand);
    // Each ware counts as a deal of its own, so a station that needs three of the wares made here
    // is three times as likely as one that needs a single one.
    for (size_t ware = 0; ware < demand.size(); ++ware)
      if (demand[ware] > 0 && madeHere[ware] > 0) deals.push_back({station, eWare(ware)});
  }
  if (deals.empty()) return false;
  const FleetWare& deal = deals[size_t(engine::Random::Int(0, int(deals.size())))];
  to = "<color=white>" + deal.fleet->GetMyName() + "</color>";
  cargo = "<color=white>" + Ware::GetWareName(deal.ware) + "</color>";
  return true;
}

}  // namespace game
