/*
 * Starts the chapter whose number is worked out from the action's own PID.
 */
#include "logic/actions/A_BeginChapter.h"

#include "editor/graph/LogicHelper.h"
#include "state/Player.h"

namespace game {

LOGIC_KIND(A_BeginChapter)

void A_BeginChapter::LogicAction_Execute() {
  Player::StartChapter(LogicHelper::PIDToInt(*this));
}

}  // namespace game
