#include "universe/travel/NewGameCheck.h"

#include "logic/runtime/LogicManager.h"
#include "mission/dialogue/DialogueQueue.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/game/ClickGameExit.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

BEHAVIOUR_TABLE(NewGameCheck) {}

void NewGameCheck::OnLateFrame() {
  SetEnabled(false);
  if (Player::HasSave()) return;
  const bool hasPlace = SpaceMap::GetStarSystem(Player::currentStarSystemID) != nullptr;
  if (hasPlace && Player::GetPlanesCount() > 0) return Player::Save();
  LogicManager::Reset();
  DialogueQueue::Add("tCampaignUnreadable");
  engine::Scenes::Load(ClickGameExit::Destination());
}

}  // namespace game
