// What sets the types of cannon apart. A new type is a value at the end of `eCannonType` and a row of the table in
// CannonKind.cpp: that feeds it, lets its button fire it, and shows it there (but for the ion cannon's, whose picture
// is fixed).
#pragma once

#include <span>

#include "base/EnumNames.h"
#include "mission/sound/eRadio.h"

namespace game {

NAMED_ENUM(eCannonType, plasmaGun, ionCannon, machinegun, rocket_sm, rocket_med, torpedo, railgun, gun, laserGun, num)

enum class eFireButtonType { plasma, kinetic, rocket, ion };

struct CannonKind {
  enum class Feed { none, energy, shells, missiles };

  eCannonType type;
  eFireButtonType button;
  int rank;  // of several on one ship the button shows the lowest
  Feed feed;
  float interval;    // seconds between two shots
  eRadio whenEmpty;  // what the ship's computer says then

  static const CannonKind& Of(eCannonType type);

  // In the order in which they fire.
  static std::span<const CannonKind> FiredBy(eFireButtonType button);
};

}  // namespace game
