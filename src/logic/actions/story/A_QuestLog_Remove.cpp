#include "logic/actions/story/A_QuestLog_Remove.h"

#include "quests/story/QuestLog.h"

namespace game {

LOGIC_KIND(A_QuestLog_Remove)

void A_QuestLog_Remove::LogicAction_Execute() {
  QuestLog::Remove(ID);
}

}  // namespace game
