/*
 * Enters its object in `t`, where Weather::PlaceSun finds the disc.
 */
#include "scenery/light/SunFlare.h"

namespace game {

BEHAVIOUR_TABLE(SunFlare) {}

void SunFlare::OnCreate() {
  t = Object();
  Place().SetLocalScale(222);
}

}  // namespace game
