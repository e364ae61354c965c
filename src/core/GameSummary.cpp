/*
 * Writes a line of text about the state of the game: the campaign if wanted, then the day and the
 * place of the player.
 */
#include "core/GameSummary.h"

#include "core/Trl.h"
#include "graphics/Text3D.h"
#include "logic/Campaign.h"
#include "logic/CampaignLocalization.h"
#include "state/Player.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"
#include "universe/SpaceLocation.h"
#include "universe/SpaceLocationUtility.h"
#include "universe/SpaceMap.h"
#include "universe/StarSystem.h"

namespace game {

BEHAVIOUR_TABLE(GameSummary) {
  table.Fields<&GameSummary::withCampaign>();
}

std::string GameSummary::Day() {
  return fmt::format("{} {}", Trl::Get("tDay"), Player::GetTime() / 24);
}

// Goes from the most exact answer to the widest: the player's fleet, a location within 50000 of
// the player, the star system. Without a system the text is empty.
std::string GameSummary::Place() {
  if (const FleetPtr fleet = FleetManager::GetPlayerFleet()) return fleet->GetMyName();
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return "";
  const SpaceLocationPtr near = system->GetLocationInRange(Player::spacePosition, 50000, false);
  return near ? SpaceLocationUtility::GetName(*near) : system->GetMyName();
}

Routine GameSummary::Show() {
  Text3D& text = *Object().Get<Text3D>();
  // Cleared before the wait, so that no old text shows for a frame. The object must have a Text3D.
  text.text.clear();
  co_await engine::NextFrame();  // the player's state is loaded by then
  const bool isStarted = Player::GetTime() >= 1;
  // The separator appears only if a day and place follow it.
  if (withCampaign) text.text = CampaignLocalization::GetName(Campaign::GetCurrentId()) + (isStarted ? " · " : "");
  if (isStarted) text.text += Day() + ", " + Place();
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
