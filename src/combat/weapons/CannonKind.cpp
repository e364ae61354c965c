/*
 * Answers what sets a cannon type apart from one constant table, searched by type or by button.
 * Both lookups hand out references into that table, which lasts as long as the program, so nothing
 * is copied and callers may keep them. The build stops when the number of rows differs from that
 * of the types or a button's rows are scattered.
 */
#include "combat/weapons/CannonKind.h"

#include <algorithm>
#include <array>

namespace game {

namespace {

using Button = eFireButtonType;
using Feed = CannonKind::Feed;

// clang-format off
constexpr std::array kKinds{
    CannonKind{eCannonType::plasmaGun,  Button::plasma,  0, Feed::energy,   0.2f,  eRadio::none},
    CannonKind{eCannonType::laserGun,   Button::plasma,  1, Feed::energy,   0.2f,  eRadio::none},
    CannonKind{eCannonType::gun,        Button::kinetic, 1, Feed::shells,   0.3f,  eRadio::Computer_No_Ammo},
    CannonKind{eCannonType::railgun,    Button::kinetic, 2, Feed::shells,   1.0f,  eRadio::Computer_No_Railgun},
    CannonKind{eCannonType::machinegun, Button::kinetic, 0, Feed::shells,   0.2f,  eRadio::Computer_No_Chaingun},
    CannonKind{eCannonType::rocket_sm,  Button::rocket,  0, Feed::missiles, 0.3f,  eRadio::Computer_No_Rockets},
    CannonKind{eCannonType::rocket_med, Button::rocket,  1, Feed::missiles, 0.5f,  eRadio::Computer_No_Rockets},
    CannonKind{eCannonType::torpedo,    Button::rocket,  2, Feed::missiles, 0.7f,  eRadio::Computer_No_Torpedos},
    CannonKind{eCannonType::ionCannon,  Button::ion,     0, Feed::energy,   0.25f, eRadio::none},
};
// clang-format on
static_assert(kKinds.size() == size_t(eCannonType::num), "each type has its row");
// FiredBy searches by halves and returns one unbroken span, so it relies on this order. Ranks are
// not checked: the kinetic rows have 1, 2, 0.
static_assert(std::ranges::is_sorted(kKinds, {}, &CannonKind::button), "what one button fires stands together");

// Stands in for `num` and for values without a row, so that Of can return a reference in every
// case.
constexpr CannonKind kUnknown{eCannonType::num, Button::plasma, 0, Feed::none, 0.5f, eRadio::none};

}  // namespace

const CannonKind& CannonKind::Of(eCannonType type) {
  // The type cannot serve as an index: ionCannon is second in its enum but last in the table.
  const auto* const kind = std::ranges::find(kKinds, type, &CannonKind::type);
  return kind == kKinds.end() ? kUnknown : *kind;
}

std::span<const CannonKind> CannonKind::FiredBy(eFireButtonType button) {
  return std::ranges::equal_range(kKinds, button, {}, &CannonKind::button);
}

}  // namespace game
