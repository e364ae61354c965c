/*
 * Makes id the default star system, where later actions look up their places.
 */
#include "logic/actions/SetDefaultStarSystem.h"

#include "universe/SpaceMap.h"

namespace game {

LOGIC_KIND(SetDefaultStarSystem)

void SetDefaultStarSystem::LogicAction_Execute() {
  SpaceMap::SetDefaultStarSystem(id);
}

}  // namespace game
