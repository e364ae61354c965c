// What the testers' switches do to the damage that hulls and shields take.
#pragma once

#include "combat/hulls/eParty.h"
#include "core/testers/TestingHelper.h"

namespace game {

struct TesterDamage {
  static constexpr int kCrushing = 300;  // the least that a crushed side takes

  static bool Spares(eParty party) {
    return party == eParty::friend_ && TestingHelper::instance && TestingHelper::instance->immortal;
  }
  static bool Crushes(eParty party) {
    return party == eParty::enemy && TestingHelper::instance && TestingHelper::instance->superStrong;
  }
};

}  // namespace game
