#include "scenery/space/CruisingShip.h"

#include "scene/Time.h"

namespace game {

using engine::Vec3;

BEHAVIOUR_TABLE(CruisingShip) {
  table.Fields<&CruisingShip::centre, &CruisingShip::reach, &CruisingShip::secondsRound, &CruisingShip::time,
               &CruisingShip::offset>();
}

// Rounds of different lengths lie over each other, so that no two are alike.
Vec3 CruisingShip::PlaceAt(float seconds) const {
  const float angle = seconds * 2 * engine::kPi / secondsRound;
  const Vec3 way(std::sin(angle) + 0.2f * std::sin(angle * 0.37f), std::sin(angle * 0.61f + 1),
                 std::cos(angle) + 0.2f * std::sin(angle * 0.53f));
  return centre + way * reach;
}

void CruisingShip::OnStart() {
  OnFrame();
}

void CruisingShip::OnFrame() {
  constexpr float kStep = 0.5f;  // seconds, to feel the curve
  constexpr float kUpright = 2;  // a pull to the side of this strength banks the ship by 45 degrees
  time += engine::Time::Delta();
  const Vec3 before = PlaceAt(time - kStep), now = PlaceAt(time), after = PlaceAt(time + kStep);
  const Vec3 pull = (before + after - now * 2.0f) / (kStep * kStep);
  const engine::Quat turn = engine::LookAlong(after - before, engine::kUp * kUpright + pull);
  Place().SetPlace(now + turn * offset, turn);
}

}  // namespace game
