#include "logic/actions/story/A_BeginChapter.h"

#include "editor/graph/model/LogicHelper.h"
#include "state/player/Player.h"

namespace game {

LOGIC_KIND(A_BeginChapter)

void A_BeginChapter::LogicAction_Execute() {
  Player::StartChapter(LogicHelper::PIDToInt(*this));
}

void A_BeginChapter::Removed() {}

}  // namespace game
