/*
 * Runs the logic actions of the universe template one after another, in list order.
 */
#include "universe/Universe.h"

#include "logic/LogicInterfaces.h"
#include "logic/UniverseTemplate.h"

namespace game {

void Universe::ExecuteLogic() {
  for (const std::shared_ptr<ILogicAction>& action : UniverseTemplate::Actions()) action->LogicAction_Execute();
}

}  // namespace game
