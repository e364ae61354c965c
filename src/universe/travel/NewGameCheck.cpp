/*
 * Decides once whether a new game can go on. A game that has a save is left alone, and one with a
 * known star system and a plane gets its first save. Otherwise the logic is reset, the reason is
 * queued and another scene is loaded.
 */
#include "universe/travel/NewGameCheck.h"

#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "logic/runtime/LogicManager.h"
#include "mission/dialogue/DialogueQueue.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/game/ClickGameExit.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

BEHAVIOUR_TABLE(NewGameCheck) {}

namespace {

// An author can mend it, whoever downloaded the campaign cannot.
const char* WhyItCannotBePlayed(bool hasPlace) {
  const std::vector<std::string> own = Player::GetEditorCampaignsIds();
  // A missing ship, or a campaign that is not the player's own, gets the general text; only an
  // author without a place is told about the place.
  if (hasPlace || std::ranges::count(own, Campaign::GetCurrentId()) == 0) return "tCampaignUnreadable";
  return Project::IsTesting ? "tUI_TestWithoutPlace" : "tUI_StartWithoutPlace";
}

}  // namespace

void NewGameCheck::OnLateFrame() {
  SetEnabled(false);
  if (Player::HasSave()) return;
  const bool hasPlace = SpaceMap::GetStarSystem(Player::currentStarSystemID) != nullptr;
  if (hasPlace && Player::GetPlanesCount() > 0) return Player::Save();
  LogicManager::Reset();
  DialogueQueue::Add(WhyItCannotBePlayed(hasPlace));
  engine::Scenes::Load(ClickGameExit::Destination());
}

}  // namespace game
