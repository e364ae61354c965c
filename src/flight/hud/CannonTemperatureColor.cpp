/*
 * Sets the gauge's second colour when a new ship is flown, by whether that ship has a plasma gun.
 */
#include "flight/hud/CannonTemperatureColor.h"

#include "combat/weapons/Weapons.h"
#include "graphics/Renderer.h"

namespace game {

BEHAVIOUR_TABLE(CannonTemperatureColor) {
  table.Fields<&CannonTemperatureColor::color>();
}

void CannonTemperatureColor::OnNewShip(const Weapons& weapons) {
  Renderer* const renderer = Object().Get<Renderer>();
  if (renderer) renderer->SetColor("_Color2", color[weapons.Has(eCannonType::plasmaGun) ? 0 : 1]);
}

}  // namespace game
