/*
 * Each time the object is enabled, Show empties the text, waits a frame and puts the line together
 * from the campaign's name, Day and Place. Place prefers the name of a fleet, first the one docked
 * at and then the player's own, and falls back on Surroundings if there is none.
 */
#include "core/screens/GameSummary.h"

#include "core/services/Listed.h"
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
  table.Fields<&GameSummary::withCampaign, &GameSummary::withDay>();
}

std::string GameSummary::Day() {
  return fmt::format("{} {}", Trl::Get("tDay"), Player::GetTime() / 24);
}

std::string GameSummary::Place() {
  const FleetPtr dock = FleetManager::GetFleetByID(Player::GetDockFleetID());  // others may lie at the same place
  const FleetPtr fleet = dock ? dock : FleetManager::GetPlayerFleet();
  return fleet && !fleet->GetMyName().empty() ? fleet->GetMyName() : Surroundings();
}

std::string GameSummary::Surroundings() {
  constexpr float kNear = 500;  // farther from everything, the player is in open space
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return "";
  // Asked before the other locations. A wormhole that is merely the location found within kNear is
  // passed over below, and the star system's name serves.
  if (SpaceMap::GetWormhole(system->id, Player::spacePosition)) return Trl::Get("tWormhole");
  const SpaceLocationPtr near = system->GetLocationInRange(Player::spacePosition, kNear, false);
  const std::string name = near && !near->IsWormhole() ? SpaceLocationUtility::GetName(*near) : "";
  return name.empty() ? system->GetMyName() : name;
}

Routine GameSummary::Show() {
  Text3D& text = *Object().Get<Text3D>();
  text.text.clear();
  co_await engine::NextFrame();  // the player's state is loaded by then
  const bool isStarted = Player::GetTime() >= 1;
  // A game whose time is below 1 shows the campaign's name without the separator, since with
  // withDay neither day nor place follows.
  if (withCampaign) text.text = CampaignLocalization::GetName(Campaign::GetCurrentId()) + (isStarted ? " · " : "");
  if (!withDay) text.text += Place();
  if (isStarted && withDay) text.text += Listed({Day(), Place()});
  // The text was written straight into the component, so the object has to be told.
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
