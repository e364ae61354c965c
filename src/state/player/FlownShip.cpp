/*
 * Remembers the last flown ship of a campaign as a short text in the plain store. Keep writes it
 * when the default ship is set, and Recall turns it back into Player::defaultPlane, so the roster
 * must be loaded first.
 */
#include "state/player/FlownShip.h"

#include "base/Numbers.h"
#include "data/Store.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// Holds the ship's place in the roster and its kind, like "2|P_fighter_A".
std::string KeyOf(const std::string& campaign) {
  return "FlownShip_" + campaign;
}

}  // namespace

// The index must lie within the roster; it is not checked here.
void FlownShip::Keep(int index) {
  const std::string& kind = engine::NameOf(Player::planes[size_t(index)]->shipID);
  SetText(Campaign::GetCurrentId(), fmt::format("{}|{}", index, kind));
}

void FlownShip::Recall() {
  const std::string kept = GetText(Campaign::GetCurrentId());
  const size_t bar = kept.find('|');
  // Nothing usable is stored, so the default ship stays as it is.
  if (bar == std::string::npos) return;
  const auto isKept = [kind = kept.substr(bar + 1)](const PlayerShipPtr& ship) {
    return engine::NameOf(ship->shipID) == kind && ship->CanFly();
  };
  // GetPlayerPlane wraps the number round the roster and gives null when there are no ships.
  const PlayerShipPtr there = Player::GetPlayerPlane(engine::IntOr(kept.substr(0, bar), 0));
  // The roster may have changed its order since the save was written.
  const auto found =
      there && isKept(there) ? std::ranges::find(Player::planes, there) : std::ranges::find_if(Player::planes, isKept);
  if (found != Player::planes.end()) Player::defaultPlane = int(found - Player::planes.begin());
}

void FlownShip::Forget(const std::string& campaign) {
  engine::Store::Plain().Delete(KeyOf(campaign));
}

std::string FlownShip::GetText(const std::string& campaign) {
  return engine::Store::Plain().GetText(KeyOf(campaign));
}
void FlownShip::SetText(const std::string& campaign, const std::string& text) {
  engine::Store::Plain().SetText(KeyOf(campaign), text);
}

}  // namespace game
