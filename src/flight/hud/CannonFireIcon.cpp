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
  const auto kinds = CannonKind::FiredBy(type);
  const auto first = std::ranges::find_if(kinds, [&](const CannonKind& kind) { return weapons.Has(kind.type); });
  return std::min(size_t(first - kinds.begin()), kinds.size() - 1);
}

}  // namespace game
