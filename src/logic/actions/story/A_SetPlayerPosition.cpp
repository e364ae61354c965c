#include "logic/actions/story/A_SetPlayerPosition.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "state/player/Player.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

LOGIC_KIND(A_SetPlayerPosition)

void A_SetPlayerPosition::LogicAction_Execute() {
  if (!SpaceMap::GetStarSystem(starSystemID)) return;  // the player has to be somewhere
  Player::currentStarSystemID = starSystemID;
  Player::SetPlayerPosition(fleetID);
  const engine::Vec3 position = Player::spacePosition;
  engine::Log::Info(
      fmt::format("---SetPlayerPosition ({}, {}, {})  {}", position.x, position.y, position.z, starSystemID));
}

std::string A_SetPlayerPosition::Save() const {
  return fleetID.empty() || starSystemID.empty() ? "" : JoinFields(';', fleetID, starSystemID);
}
void A_SetPlayerPosition::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, starSystemID);
}

}  // namespace game
