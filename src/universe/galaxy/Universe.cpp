/*
 * Runs the template's actions one after another, each call returning before the next begins.
 */
#include "universe/galaxy/Universe.h"

#include "logic/files/UniverseTemplate.h"
#include "logic/runtime/LogicInterfaces.h"

namespace game {

void Universe::ExecuteLogic() {
  for (const std::shared_ptr<ILogicAction>& action : UniverseTemplate::Actions()) action->LogicAction_Execute();
}

}  // namespace game
