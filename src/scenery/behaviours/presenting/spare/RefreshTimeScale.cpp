/*
 * Puts the time scale back to 1 and logs it when the switch is set, clearing the switch so that it
 * happens once.
 */
#include "scenery/behaviours/presenting/spare/RefreshTimeScale.h"

#include "core/services/DevLog.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(RefreshTimeScale) {
  table.Fields<&RefreshTimeScale::refreshNow>();
}

void RefreshTimeScale::OnFrame() {
  if (!std::exchange(refreshNow, false)) return;
  Time::SetScale(1);
  DevLog::Log("Time.timeScale=1f");
}

}  // namespace game
