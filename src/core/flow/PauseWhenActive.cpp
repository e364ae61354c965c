/*
 * Enabling sets the scale to 0, disabling to 1, whatever it was before.
 */
#include "core/flow/PauseWhenActive.h"

#include "core/flow/PauseManager.h"

namespace game {

BEHAVIOUR_TABLE(PauseWhenActive) {}

void PauseWhenActive::OnEnable() {
  PauseManager::SetTimeScale(0);
}
void PauseWhenActive::OnDisable() {
  PauseManager::SetTimeScale(1);
}

}  // namespace game
