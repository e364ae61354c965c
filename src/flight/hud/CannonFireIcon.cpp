#include "flight/hud/CannonFireIcon.h"

#include "combat/weapons/Weapons.h"
#include "graphics/Renderer.h"

namespace game {

BEHAVIOUR_TABLE(CannonFireIcon) {
  table.Fields<&CannonFireIcon::type, &CannonFireIcon::icon>();
}

void CannonFireIcon::OnNewShip(const Weapons& weapons) {
  Renderer* const renderer = Object().Get<Renderer>();
  const size_t chosen = Choose(weapons);
  if (renderer && chosen < icon.size()) renderer->SetMaterial(icon[chosen]);
}

size_t CannonFireIcon::Choose(const Weapons& weapons) const {
  using enum eCannonType;
  if (type == eFireButtonType::plasma) return weapons.Has(plasmaGun) ? 0 : 1;
  if (type == eFireButtonType::kinetic) return weapons.Has(machinegun) ? 0 : weapons.Has(gun) ? 1 : 2;
  return weapons.Has(rocket_sm) ? 0 : weapons.Has(rocket_med) ? 1 : 2;
}

}  // namespace game
