#include "logic/actions/story/A_SetPlayerPosition.h"

#include "base/Log.h"
#include "editor/graph/model/EntityRegistry.h"
#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/files/LogicFields.h"
#include "quests/jobs/Quest.h"
#include "quests/story/CorporateStory.h"
#include "state/player/Player.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

LOGIC_KIND(A_SetPlayerPosition)

void A_SetPlayerPosition::LogicAction_Execute() {
  if (!SpaceMap::GetStarSystem(starSystemID)) return;  // the player has to be somewhere
  if (Player::currentStarSystemID != starSystemID) DropJob();
  Player::currentStarSystemID = starSystemID;
  Player::SetPlayerPosition(fleetID);
  const engine::Vec3 position = Player::spacePosition;
  engine::Log::Info(
      fmt::format("---SetPlayerPosition ({}, {}, {})  {}", position.x, position.y, position.z, starSystemID));
}

// Its fleets stay behind, where it would take them for gone. It is not the player who gives up.
void A_SetPlayerPosition::DropJob() {
  if (!Quest::IsQuestActive()) return;
  CorporateStory::ForgetQuest();
  Quest::Cancel();
}

std::string A_SetPlayerPosition::Save() const {
  if (Node) {  // its author may have moved the fleet, or deleted it
    const auto unit = EntityRegistry::GetItem<ILogicLocalizable>(fleetID);
    return unit ? fmt::format("{};S{}", fleetID, unit->GetSystemID()) : "";
  }
  return fleetID.empty() || starSystemID.empty() ? "" : JoinFields(';', fleetID, starSystemID);
}
void A_SetPlayerPosition::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, starSystemID);
}

EntityKind A_SetPlayerPosition::GetPickType() const {
  return EntityKind::Of<SpaceLogicUnit>();
}
std::vector<EntityKind> A_SetPlayerPosition::GetGroupTypes() const {
  return SpaceUnitKinds::DefaultSpaceUnits();
}

}  // namespace game
