#include "core/screens/GameSummary.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

BEHAVIOUR_TABLE(GameSummary) {
  table.Fields<&GameSummary::withCampaign>();
}

std::string GameSummary::Day() {
  return fmt::format("{} {}", Trl::Get("tDay"), Player::GetTime() / 24);
}

std::string GameSummary::Place() {
  if (const FleetPtr fleet = FleetManager::GetPlayerFleet()) return fleet->GetMyName();
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return "";
  const SpaceLocationPtr near = system->GetLocationInRange(Player::spacePosition, 50000, false);
  return near ? SpaceLocationUtility::GetName(*near) : system->GetMyName();
}

Routine GameSummary::Show() {
  Text3D& text = *Object().Get<Text3D>();
  text.text.clear();
  co_await engine::NextFrame();  // the player's state is loaded by then
  const bool isStarted = Player::GetTime() >= 1;
  if (withCampaign) text.text = CampaignLocalization::GetName(Campaign::GetCurrentId()) + (isStarted ? " · " : "");
  if (isStarted) text.text += Day() + ", " + Place();
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
