/*
 * Hides the optional weapons' buttons if the flight starts without a ship, sets the rear guns'
 * button at each change of ship, and shows the resting stick only while the held one is inactive.
 */
#include "flight/hud/SituationControls.h"

#include "combat/weapons/Weapons.h"
#include "core/touch/VirtualJoystick.h"
#include "flight/pilot/PlayerSquadron.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(SituationControls) {}

void SituationControls::OnStart() {
  if (PlayerSquadron::GetPlaneBody()) return;
  for (const Ref<SceneObject>& button : optionalWeapons) Show(button, false);
}

void SituationControls::OnNewShip(const Weapons& weapons) {
  Show(rearGuns, weapons.HasBackCannons());
}

void SituationControls::OnLateFrame() {
  Show(restingStick, VirtualJoystick::CanBeUsed() && !heldStick->IsActive());
}

}  // namespace game
