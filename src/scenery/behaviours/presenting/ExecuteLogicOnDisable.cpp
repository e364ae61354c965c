#include "scenery/behaviours/presenting/ExecuteLogicOnDisable.h"

#include "base/Log.h"
#include "logic/runtime/LogicManager.h"

namespace game {

BEHAVIOUR_TABLE(ExecuteLogicOnDisable) {}

void ExecuteLogicOnDisable::OnDisable() {
  if (Object().IsActive()) return;  // it goes with its scene or the program
  engine::Log::Info("CallStepLogic");
  LogicManager::StepLogic();
}

}  // namespace game
