/*
 * Refuses to run: executing calls the check, and the check throws std::logic_error every time.
 */
#include "editor/graph/model/LogicNationName.h"

namespace game {

LOGIC_KIND(LogicNationName)

void LogicNationName::LogicAction_Execute() {
  LogicAction_CheckData();
}
void LogicNationName::LogicAction_CheckData() const {
  throw std::logic_error("The name of a nation is no action");
}

}  // namespace game
