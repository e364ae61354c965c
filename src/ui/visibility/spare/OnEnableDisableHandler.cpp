/*
 * Writes a line to the log whenever the component is enabled or disabled.
 */
#include "ui/visibility/spare/OnEnableDisableHandler.h"

#include "base/Log.h"

namespace game {

BEHAVIOUR_TABLE(OnEnableDisableHandler) {}

void OnEnableDisableHandler::OnEnable() {
  engine::Log::Info("OnEnable");
}

void OnEnableDisableHandler::OnDisable() {
  engine::Log::Info("OnDisable");
}

}  // namespace game
