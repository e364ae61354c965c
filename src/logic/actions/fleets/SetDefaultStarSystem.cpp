/*
 * Makes id the default star system, which HasPlace searches for the actions that follow.
 */
#include "logic/actions/fleets/SetDefaultStarSystem.h"

#include "universe/galaxy/SpaceMap.h"

namespace game {

LOGIC_KIND(SetDefaultStarSystem)

void SetDefaultStarSystem::LogicAction_Execute() {
  SpaceMap::SetDefaultStarSystem(id);
}

}  // namespace game
