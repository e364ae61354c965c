/*
 * Swaps the icon's material on a change of ship, to match the weapon that Choose finds aboard.
 */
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

// The lowest rank aboard wins, and missing kinds count from 100 down. Of ranks 1, 2 and 3 with
// only 2 and 3 aboard, the values are 99, 2 and 3, so 2 is chosen; with none they are 99, 98 and
// 97, so 3 is.
size_t CannonFireIcon::Choose(const Weapons& weapons) const {
  constexpr int kMissing = 100;  // without any of them it shows the last
  const auto kinds = CannonKind::FiredBy(type);
  const auto rank = [&](const CannonKind& kind) { return weapons.Has(kind.type) ? kind.rank : kMissing - kind.rank; };
  return size_t(std::ranges::min_element(kinds, {}, rank) - kinds.begin());
}

}  // namespace game
