#include "scenery/behaviours/presenting/ExecuteLogicOnDisable.h"

#include "base/Log.h"
#include "logic/runtime/LogicManager.h"

namespace game {

BEHAVIOUR_TABLE(ExecuteLogicOnDisable) {}

void ExecuteLogicOnDisable::OnDisable() {
  if (isQuitting) return;
  engine::Log::Info("CallStepLogic");
  LogicManager::StepLogic();
}

}  // namespace game
