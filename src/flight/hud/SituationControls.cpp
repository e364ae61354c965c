#include "flight/hud/SituationControls.h"

#include "combat/weapons/Weapons.h"
#include "core/touch/VirtualJoystick.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Text3D.h"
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
  const int ships = int(std::ranges::count_if(PlayerSquadron::GetPlanes(), [](const Ref<PlaneBody>& ship) {
    return ship && !PlayerSquadron::IsJumpedOut(ship->Object());
  }));
  if (ships == std::exchange(shownShips, ships)) return;
  Write(shipsCount, std::to_string(ships));
  Show(shipsCount->Object().Parent(), ships > 1);
}

}  // namespace game
