/*
 * Removes the objective with the stored ID, which the editor picks from the A_QuestLog_Add
 * entries.
 */
#include "logic/actions/story/A_QuestLog_Remove.h"

#include "logic/actions/story/A_QuestLog_Add.h"
#include "quests/story/QuestLog.h"

namespace game {

LOGIC_KIND(A_QuestLog_Remove)

void A_QuestLog_Remove::LogicAction_Execute() {
  QuestLog::Remove(ID);
}

EntityKind A_QuestLog_Remove::GetPickType() const {
  return EntityKind::Of<A_QuestLog_Add>();
}

}  // namespace game
