/*
 * Passes the player's setting to a global shader value again and again, so that a change shows
 * soon after.
 */
#include "scenery/behaviours/presenting/ButtonsAlpha.h"

#include "core/services/MUI_data.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Material.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(ButtonsAlpha) {}

Routine ButtonsAlpha::FollowSetting() {
  const engine::Name alpha("_buttonAlpha");
  while (true) {
    // The wait comes first, so nothing is set until 1.213 seconds after the start.
    co_await engine::Seconds(1.213);
    engine::Material::SetGlobalFloat(alpha, MUI_data::GetFloat(eSlider::UItransparency));
    if (PlaneSteering::instance) PlaneSteering::instance->RefreshTextTransparency();
  }
}

}  // namespace game
